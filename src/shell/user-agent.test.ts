import { CLIENT_HEADERS } from './user-agent';

jest.mock('expo-device', () => ({ osVersion: '14', modelName: 'Телефон 5 Pro' }));

test("letters that a header can't contain are left out of the name of a phone", () => {
  expect(CLIENT_HEADERS['User-Agent']).toMatch(/ \(android 14; 5 Pro\)$/);
});
