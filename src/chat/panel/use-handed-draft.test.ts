import { renderHook, waitFor } from '@testing-library/react-native';

import { showAlert } from '@/device/alert';

import { useHandedDraft } from './use-handed-draft';

jest.mock('@/device/alert');

const onSent = jest.fn();
const giveBack = jest.fn();

beforeEach(jest.clearAllMocks);

function openChat(send: jest.Mock) {
  const { rerender } = renderHook(
    (now: { draft?: string; ready: boolean }) => useHandedDraft({ ...now, send, onSent, giveBack }),
    { initialProps: { draft: 'One', ready: false } },
  );
  return rerender;
}

test('a draft is sent once, when the chat is ready; another one after it has been cleared', () => {
  // The sending ends with the reply.
  const send = jest.fn(() => new Promise(() => {}));
  const update = openChat(send);
  expect(send).not.toHaveBeenCalled();
  update({ draft: 'One', ready: true });
  update({ draft: 'Two', ready: true });
  expect([send.mock.calls, onSent.mock.calls]).toEqual([[['One']], [[]]]);
  update({ ready: true });
  update({ draft: 'Two', ready: true });
  expect(send.mock.calls).toEqual([['One'], ['Two']]);
});

test.each([
  ['the server refuses', async () => 'rejected', 0],
  ['does not get through', async () => Promise.reject(new Error('No connection')), 1],
])('a draft that %s comes back', async (_, send, alerts) => {
  openChat(jest.fn(send))({ draft: 'One', ready: true });
  await waitFor(() => expect(giveBack).toHaveBeenCalledWith('One'));
  expect(showAlert).toHaveBeenCalledTimes(alerts);
});
