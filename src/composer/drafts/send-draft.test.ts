import { createComposerDraft } from './composer-draft';
import { type Sending, sendDraft, sendHanded } from './send-draft';

test('a message that was typed with a word like a marker is known as itself when another screen hands it on', async () => {
  const draft = createComposerDraft('Who pays for /invoices today?');
  await sendDraft(draft, () => 'rejected');
  const [{ id }] = draft.getState().cameBack;
  /** Hands the message on, and gives what is left of it to say. */
  const handOn = async (isKnown: boolean) => {
    let left: unknown;
    const hear = (_: string, { revise }: Sending) => {
      left = revise!((messageId) => isKnown && messageId === id);
      return 'rejected';
    };
    await sendDraft(draft, (message, { onAccepted, ...sending }) => {
      onAccepted();
      return sendHanded(draft, message, hear, sending.id, sending.cameBack);
    });
    return left;
  };
  expect(await handOn(false)).toEqual({ id, message: 'Who pays for /invoices today?' });
  expect(await handOn(true)).toBeUndefined();
});
