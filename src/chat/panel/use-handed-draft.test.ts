import { renderHook, waitFor } from '@testing-library/react-native';

import { createComposerDraft } from '@/composer/drafts/composer-draft';
import { showAlert } from '@/device/alert';

import { useHandedDraft } from './use-handed-draft';

const onSent = jest.fn();
let draft = createComposerDraft();

beforeEach(() => {
  jest.clearAllMocks();
  draft = createComposerDraft('Two');
});

function openChat(send: jest.Mock) {
  const { rerender } = renderHook(
    (now: { handed?: string; ready: boolean }) => useHandedDraft({ ...now, send, onSent, draft }),
    { initialProps: { handed: 'One', ready: false } },
  );
  return rerender;
}

test('a text is sent once, when the chat is ready; another one after it has been cleared', () => {
  // The sending ends with the reply.
  const send = jest.fn((..._said: unknown[]) => new Promise(() => {}));
  const update = openChat(send);
  expect(send).not.toHaveBeenCalled();
  update({ handed: 'One', ready: true });
  update({ handed: 'Two', ready: true });
  expect([send.mock.calls, onSent.mock.calls]).toEqual([[['One', expect.anything()]], [[]]]);
  update({ ready: true });
  update({ handed: 'Two', ready: true });
  expect(send.mock.calls.map(([text]: unknown[]) => text)).toEqual(['One', 'Two']);
});

test.each([
  ['the server refuses', async () => 'rejected', 0],
  ['does not get through', async () => Promise.reject(new Error('No connection')), 1],
])('a text that %s comes back', async (_, send, alerts) => {
  openChat(jest.fn(send))({ handed: 'One', ready: true });
  await waitFor(() => expect(draft.getState().text).toBe('Two\n\nOne'));
  expect(showAlert).toHaveBeenCalledTimes(alerts);
});
