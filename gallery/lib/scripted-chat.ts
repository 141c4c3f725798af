import type { ChatStatus } from 'ai';
import { createStore } from 'zustand';

import type { SendOutcome } from '@/chat/session/session-state';
import { DEMO_MESSAGES } from '@/chat-core/demo/demo-messages';
import { reply, text, userMessage } from '@/chat-core/demo/demo-part';
import type { ChatUIMessage } from '@/chat-core/messages/chat-message';
import { queuedRowToItem, type QueuedItem } from '@/chat-core/queue/queued-item';
import { perfMarkdown } from '@/content/markdown/perf-markdown';

const UPDATE_MS = 50;
const FIRST_WORD_MS = 600;
const OLDER_MS = 500;
const WORDS_PER_UPDATE = 5;
const PAGE = 20;

const PROMPTS = [
  'Which leads came in yesterday?',
  'Merge those that share a phone number, please. Keep the one with the newest contact date.',
  'How many are left?',
  'And what did we leave out, and why? I need a short list that I can send to the sales team.',
];

const turnsMade = new Map<number, ChatUIMessage[]>();

/** Makes the turn `index` of a chat. The same index always gives the same objects. */
function makeTurn(index: number): ChatUIMessage[] {
  const made = turnsMade.get(index) ?? writeTurn(index);
  turnsMade.set(index, made);
  return made;
}

function writeTurn(index: number): ChatUIMessage[] {
  if (index % 10 === 9) return DEMO_MESSAGES.map((message) => ({ ...message, id: `${message.id}-${index}` }));
  return [
    userMessage(`prompt-${index}`, text(`${index + 1}. ${PROMPTS[index % PROMPTS.length]}`)),
    reply(
      { id: `reply-${index}`, metadata: { timeCost: 4200, generation: { status: 'succeeded', finalizedAt: 1 } } },
      text(perfMarkdown(1 + ((index * 37) % 200))),
    ),
  ];
}

/**
 * Makes the turns `from` to `to`. The client has read a chat before it opens, so the gallery also makes the turns before the
 * opening is measured.
 */
export const makeTurns = (from: number, to: number) =>
  Array.from({ length: to - from }, (_, index) => makeTurn(from + index)).flat();

interface ScriptedChat {
  messages: ChatUIMessage[];
  status: ChatStatus;
  queued: QueuedItem[];
  hasOlder: boolean;
  loadingOlder: boolean;
}

interface ScriptOptions {
  turns: number;
  /** The number of older turns, which are loaded later. */
  older: number;
  /** `words` is the length of each reply. `head` of these words come at once, and the others piece by piece. */
  words: number;
  head: number;
  /** After this many updates the reply stops, without ever ending. */
  updates: number;
  /** The state of the chat when it opens: waiting for a reply, or in the middle of one. */
  opens?: 'asked' | 'answering';
}

/** A chat that needs no server: it answers every message here in the browser, piece by piece. */
export function createScriptedChat({ turns, older, words, head, updates, opens }: ScriptOptions) {
  const store = createStore<ScriptedChat>()(() => ({
    messages: makeTurns(older, older + turns),
    status: 'ready',
    queued: [],
    hasOlder: older > 0,
    loadingOlder: false,
  }));
  let oldest = older;
  let count = 0;
  let write = () => {};

  const answer = (prompt: string, delay = FIRST_WORD_MS) => {
    const id = String(++count);
    store.setState(({ messages }) => ({
      messages: [...messages, userMessage(`new-prompt-${id}`, text(prompt))],
      status: 'submitted',
    }));
    const content = perfMarkdown(words).split(/(?<=\s)/);
    let written = content.slice(0, head).join('');
    const start = Date.now() + delay;
    let shown = head;
    write = () => {
      if (Date.now() < start || shown >= head + updates * WORDS_PER_UPDATE) return;
      performance.mark('update');
      const isFirst = shown === head;
      written += content.slice(shown, shown + WORDS_PER_UPDATE).join('');
      shown += WORDS_PER_UPDATE;
      const ended = shown >= content.length;
      const next = reply(
        {
          id: `new-reply-${id}`,
          metadata: ended
            ? { timeCost: 9000, generation: { status: 'succeeded', finalizedAt: 1 } }
            : { generation: { status: 'running' } },
        },
        { type: 'text', text: written, state: ended ? 'done' : 'streaming' },
      );
      store.setState(({ messages }) => ({
        messages: [...(isFirst ? messages : messages.slice(0, -1)), next],
        status: ended ? 'ready' : 'streaming',
      }));
      if (ended) end();
    };
    write();
  };

  const end = () => {
    write = () => {};
    store.setState({ status: 'ready' });
    const [next, ...queued] = store.getState().queued;
    if (!next) return;
    store.setState({ queued });
    answer(next.text);
  };

  if (opens) answer(PROMPTS[3], opens === 'asked' ? 4 * FIRST_WORD_MS : 0);

  return Object.assign(store, {
    /**
     * Starts the writing of replies. React may make several chats before the page is shown, and only the one on the page may
     * write.
     */
    open: () => {
      const timer = setInterval(() => write(), UPDATE_MS);
      return () => clearInterval(timer);
    },
    send: async (prompt: string): Promise<SendOutcome> => {
      if (prompt.startsWith('refuse')) return 'rejected';
      if (store.getState().status === 'ready') {
        answer(prompt);
        return 'sent';
      }
      const item = queuedRowToItem(userMessage(`queued-${++count}`, text(prompt)));
      store.setState(({ queued }) => ({ queued: [...queued, item] }));
      return 'queued';
    },
    stop: async () => end(),
    remove: async (id: string) => {
      store.setState(({ queued }) => ({ queued: queued.filter((item) => item.id !== id) }));
      return true;
    },
    loadOlder: async () => {
      store.setState({ loadingOlder: true });
      setTimeout(() => {
        const from = Math.max(0, oldest - PAGE);
        const page = makeTurns(from, oldest);
        oldest = from;
        store.setState(({ messages }) => ({
          messages: [...page, ...messages],
          loadingOlder: false,
          hasOlder: from > 0,
        }));
      }, OLDER_MS);
    },
  });
}
