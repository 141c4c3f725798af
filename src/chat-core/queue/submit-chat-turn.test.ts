import { submitChatTurn, type SendResult } from './submit-chat-turn';
import type { SendDoorResult } from '../transport/chat-endpoints';

const busy = { title: 'Busy', description: '' };
const ack = { queued: true as const, messageId: 'u1', position: 1, paused: false };

interface Case {
  text?: string;
  isTurnBusy?: boolean;
  pendingGate?: boolean;
  paused?: boolean;
  send?: SendResult;
  enqueue?: SendDoorResult | Error;
}

/** What was asked of the others and what the turn was told, in order; last, its outcome. */
async function submit({ text = 'Hi', isTurnBusy = false, pendingGate = false, paused = false, send, enqueue }: Case) {
  const log: string[] = [];
  const note = (name: string) => () => void log.push(name);
  const outcome = await submitChatTurn(
    {
      isTurnBusy,
      pendingGate,
      queue: {
        items: [],
        paused,
        syncFromStatus: ({ queue }) => void log.push(`paused=${queue?.paused}`),
        enqueue: async (_, { steer } = {}) => {
          log.push(steer ? 'steer' : 'enqueue');
          if (enqueue instanceof Error) throw enqueue;
          return enqueue ?? { queued: ack };
        },
      },
      sendMessage: async () => {
        log.push('send');
        return send ?? {};
      },
      probeAndResume: async (reason) => {
        log.push(reason);
        return { state: 'none' };
      },
    },
    {
      parts: [{ type: 'text', text }],
      onAccepted: note('accepted'),
      onQueued: note('was queued'),
      onSent: note('was sent'),
      onQueueRejected: note('was rejected'),
      onRefused: note('was refused'),
      onCreditRejected: note('has no credit'),
    },
  );
  return [...log, outcome].join(', ');
}

test.each<[string, Case, string]>([
  ['white space is nothing to say', { text: ' \n' }, 'empty'],
  ['an idle agent answers at once', {}, 'send, was sent, sent'],
  ['a new turn ends the pause of the queue', { paused: true }, 'paused=false, send, was sent, sent'],
  ['the server refused the message', { send: { refused: true } }, 'send, was refused, refused'],
  ['the credits are used up', { send: { creditRejected: busy } }, 'send, has no credit, credit-rejected'],
  ['the chat was left', { send: { staleSend: true } }, 'send, stale'],
  ['a reply ran after all', { send: { queued: ack } }, 'send, was queued, queued'],
  [
    'the agent works elsewhere',
    { send: { activeRunBusy: busy } },
    'send, enqueue, accepted, was queued, before-send, queued',
  ],
  ['a busy agent', { isTurnBusy: true }, 'enqueue, accepted, was queued, before-send, queued'],
  [
    'a busy agent that was idle by then',
    { isTurnBusy: true, enqueue: { streamStarted: true } },
    'enqueue, accepted, was queued, before-send, queued',
  ],
  [
    'a full queue',
    { isTurnBusy: true, enqueue: new Error('Full') },
    'enqueue, was rejected, before-send, queue-rejected',
  ],
  [
    'words instead of an answer',
    { isTurnBusy: true, pendingGate: true, enqueue: { steered: true } },
    'steer, accepted, was sent, sent',
  ],
  [
    'words that the reply does not take in',
    { isTurnBusy: true, pendingGate: true, enqueue: { steered: false } },
    'steer, enqueue, accepted, was queued, before-send, queued',
  ],
  [
    'a file, which the agent reads only with a turn of its own',
    { text: 'Use @att[a.csv](token:t1)', isTurnBusy: true, pendingGate: true },
    'enqueue, accepted, was queued, before-send, queued',
  ],
  [
    'words that come after the question was settled',
    { isTurnBusy: true, pendingGate: true, enqueue: { streamStarted: true } },
    'steer, accepted, was sent, before-send, sent',
  ],
])('%s', async (_, given, expected) => {
  expect(await submit(given)).toBe(expected);
});
