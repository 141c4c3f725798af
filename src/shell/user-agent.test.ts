import { CLIENT_HEADERS } from './user-agent';

jest.mock('expo-device', () => ({ osVersion: '14', modelName: 'Телефон 5 Pro' }));

test('a phone with a name that no header takes is told without those letters', () => {
  expect(CLIENT_HEADERS['User-Agent']).toMatch(/ \(android 14; 5 Pro\)$/);
});
