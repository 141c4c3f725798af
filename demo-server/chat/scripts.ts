/*
 * Chooses which scripted reply the demo gives to a prompt. chooseScript tests the prompt against
 * an ordered table of patterns and takes the script of the first match; if none matches, the type
 * of the chat decides between building an app and a fixed sample text. A script receives the reply
 * and the prompt and awaits each write or call before the next, so the parts keep their order. Two
 * of the scripts here end by throwing a ReplyError after some text has been written.
 */
import { ChatErrorCode } from '@/api/ai/chat-error-code';
import { ChatType } from '@/api/chat/chat-type';

import { buildApp } from './app-script';
import type { Chat } from './chats';
import {
  askBriefly,
  askEverything,
  askForAccount,
  askForConnection,
  askForCredential,
  askForForeignCredential,
  askForSheet,
  askForStrangeService,
  askManyQuestions,
  askQuestions,
} from './gate-scripts';
import { ReplyError, type Script } from './reply';
import { useEveryTool } from './tool-scripts';

const paragraph = (number: number) =>
  `**${number}.** The import keeps every row of the old list, and the new status field starts at “Open”. ` +
  'Owners get one message a day, in the morning of their own time zone.';

/**
 * Numbers start at 1, and the blank line between the pieces makes each a Markdown paragraph of its
 * own. A count of 0 gives an empty text.
 */
const writeParagraphs = (count: number) =>
  Array.from({ length: count }, (_, index) => paragraph(index + 1)).join('\n\n');

const plain: Script = async (reply, prompt) => {
  // Echoes at most the first 120 characters of the prompt, so a very long one does not fill the
  // answer.
  await reply.write(
    `You asked: *${prompt.slice(0, 120)}*\n\nHere is a short overview:\n\n` +
      '| Table | Rows | Changed |\n| --- | ---: | --- |\n| Customers | 1,284 | today |\n| 注文 | 356 | yesterday |\n\n' +
      '- Three customers wait for a call.\n- `status` is empty in 12 rows.\n\n' +
      '```sql\nselect name from customers where status is null;\n```\n',
  );
};

const failHalfway: Script = async (reply) => {
  await reply.write('I am starting the workspace for this.');
  // Thrown after a write, so the failure meets a reply that already has text.
  throw new ReplyError(ChatErrorCode.SANDBOX_CAPACITY_FULL, 'No workspace is free at the moment');
};

const runOutOfCredits: Script = async (reply) => {
  await reply.write('I begin with the first table.');
  throw new ReplyError(ChatErrorCode.CREDIT_LIMIT_EXCEEDED, 'The credits of this space are used up');
};

const useTools: Script = async (reply) => {
  await reply.write('The user wants to see the open orders. I read the table first.', 'reasoning');
  await reply.write('I look at the orders.');
  await reply.call(
    'Bash',
    { command: 'orvane record list --table orders', description: 'Read the orders' },
    { output: { stdout: '356 records', exitCode: 0 } },
  );
  // With errorText in place of output this call counts as failed, yet the script goes on to its
  // closing sentence.
  await reply.call('Read', { file_path: '/home/agent/workspace/uploads/orders.csv' }, { errorText: 'No such file' });
  await reply.write('There are 356 orders, 41 of them open. The uploaded list is gone.');
};

/** What the agent does for a prompt that holds these words. */
const scripts: [RegExp, Script][] = [
  [/\bcredits? run out\b/i, runOutOfCredits],
  [/\berror\b/i, failHalfway],
  [
    /\beverything\b/i,
    async (reply, prompt) => {
      // The tools must finish before the questions are asked, hence two awaits in a row.
      await useEveryTool(reply, prompt);
      await askEverything(reply, prompt);
    },
  ],
  [/\bmany questions\b/i, askManyQuestions],
  [/\bquick question\b/i, askBriefly],
  [/\bquestions?\b/i, askQuestions],
  [/\bstrange service\b/i, askForStrangeService],
  [/\baccount\b/i, askForAccount],
  [/\bconnect\b/i, askForConnection],
  [/\bsheet\b/i, askForSheet],
  [/\bforeign secret\b/i, askForForeignCredential],
  [/\b(credential|secret)\b/i, askForCredential],
  [/\bevery tool\b/i, useEveryTool],
  [/\btools?\b/i, useTools],
  [/\blong\b/i, (reply) => reply.write(writeParagraphs(40))],
  [/\b\d+ paragraphs?\b/i, (reply, prompt) => reply.write(writeParagraphs(Number(/\d+(?= paragraph)/i.exec(prompt))))],
];

/**
 * The order of the table matters: “many questions” also fits the later pattern for “questions”, so
 * the narrower one has to stand first. “A quick question about my account” gets askBriefly, not
 * askForAccount. The patterns have no g flag, so test keeps no position from one prompt to the
 * next.
 */
export const chooseScript = (chat: Chat, prompt: string): Script =>
  scripts.find(([words]) => words.test(prompt))?.[1] ?? (chat.type === ChatType.AppGen ? buildApp(chat) : plain);
