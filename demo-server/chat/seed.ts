/*
 * Fills the demo with chats of many kinds: ordinary, pinned, app, routine, archived, very long and
 * malformed ones. The callback given to atStart builds them through seedChat, which writes a first
 * turn with writeTurn and hands the chat to addChat; some chats then get further messages pushed
 * onto them. Chat ids come from fixed numbers, while message ids come from one shared counter and
 * so depend on the order in which the chats are made.
 */
import { ChatType } from '@/api/chat/chat-type';
import type { IStoredChatMessage } from '@/api/chat/get-chat-messages';
import { RoutineRunStatus } from '@/api/routine/routine-run-status';

import { atStart } from '../at-start';
import { demoId } from '../demo-id';
import { users } from '../users';
import { bases, hoursAgo } from '../workspace';
import { addChat, type Chat } from './chats';
import { AGENT_ID, post } from './conversation';
import { endlessSelection, hostileTurns, malformedParts } from './strangers';

/**
 * Users and bases are taken by their position, so reordering either list moves the seeded chats to
 * other owners or bases.
 */
const [owner, colleague] = users.map(({ me }) => me.id);
const [onboarding, stock, hiring] = bases.map(({ id }) => id);

let messageCount = 0;

/**
 * Makes a question of the owner and the agent's answer, in that order and with the same time. Each
 * turn uses up two message numbers.
 */
function writeTurn(chatId: string, createdTime: string, prompt: string, reply: string): IStoredChatMessage[] {
  const message = (createdBy: string, text: string) => ({
    id: demoId('cmm', ++messageCount),
    chatId,
    parts: [{ type: 'text', text }],
    createdTime,
    createdBy,
  });
  // The status “succeeded” is what readStatus in stream.ts looks for to report a seeded chat as
  // completed.
  const metadata = { generation: { status: 'succeeded' as const, finalizedAt: createdTime }, timeCost: 4200 };
  return [
    { ...message(owner, prompt), role: 'user' },
    { ...message(AGENT_ID, reply), role: 'assistant', metadata },
  ];
}

/** Adds a chat to the demo. Its number makes its id, so a new chat changes the id of no other one. */
function seedChat(number: number, baseId: string, name: string, ageInHours: number, more?: Partial<Chat>) {
  const id = demoId('cht', number);
  const createdTime = hoursAgo(ageInHours);
  const messages = writeTurn(id, createdTime, name, `I have looked at **${name}**. Two rows need your attention.`);
  // The extra fields are spread last, so they win over the defaults. A chat given another
  // createdBy still has its first question written by the owner, because the messages are made
  // before.
  return addChat({ id, baseId, name, createdBy: owner, createdTime, messages, ...more });
}

const names: [string, string[]][] = [
  [
    onboarding,
    ['Find duplicate customers', 'Welcome mails for new customers', 'استيراد جهات الاتصال', 'Kündigungen im Juli'],
  ],
  [
    stock,
    ['Bestellliste für Montag', 'Fehlende Teile', 'Проверка остатков на складе', 'Inventur 2026', 'रिपोर्ट की समीक्षा'],
  ],
  [hiring, ['面接の日程', '候補者リストの整理', '이력서 요약', 'Interview questions', '📋 Checkliste']],
];

// Enough chats for several pages, with names in more than one script.
atStart(() => {
  // Starting the count anew gives the messages the same ids each time this callback runs.
  messageCount = 0;
  // This chat is pinned.
  seedChat(1, onboarding, 'Weekly report for the board', 30, { type: ChatType.General });
  // Each list gets its own block of ten numbers: 10 to 13, 20 to 24 and 30 to 34 here. An eleventh
  // name in a list would take a number of the next block. The third name of the second list gets
  // number 22 and an age of 2 + 1 + 14 = 17 hours.
  names.forEach(([baseId, list], base) =>
    list.forEach((name, index) =>
      seedChat(10 * (base + 1) + index, baseId, name, 2 + base + index * 7, { readTime: index ? undefined : '' }),
    ),
  );
  // A week has 168 hours, so week 40 is 200 hours old and week 1 is 200 + 39 × 168 = 6752 hours
  // old. The chats take the numbers 101 to 140.
  for (let week = 40; week > 0; week -= 1)
    seedChat(100 + week, onboarding, `Open tickets, week ${week}`, 200 + (40 - week) * 168);

  const app = { type: ChatType.AppGen, resourceId: demoId('app', 1) };
  seedChat(2, onboarding, 'Visit planner', 12, app);
  seedChat(3, stock, 'Scanner für das Lager', 50, { ...app, resourceId: demoId('app', 2), createdBy: colleague });
  // Gives two runs of the same routine: chat 4 succeeded 8 hours ago, chat 5 failed 32 hours ago.
  // The planned time equals the time of the chat.
  for (const [index, status] of [RoutineRunStatus.Success, RoutineRunStatus.Failed].entries()) {
    const plannedAt = hoursAgo(8 + index * 24);
    const routine = { routineId: demoId('rtn', 1), runId: demoId('rrn', index + 1), status, plannedAt };
    seedChat(4 + index, onboarding, 'Morning summary', 8 + index * 24, { type: ChatType.Routine, routine });
  }
  const byIssue = { routineId: demoId('rtn', 3), runId: demoId('rrn', 3), status: RoutineRunStatus.Success };
  seedChat(6, onboarding, 'New issues', 70, { type: ChatType.Routine, routine: byIssue });

  const long = seedChat(60, onboarding, 'A year of questions', 20);
  // Starts at 2 because seedChat has written the first turn, which makes 400 turns and 800
  // messages. Turns lie a fortieth of an hour, or 90 seconds, apart, so the last one is 20 - 10 =
  // 10 hours old.
  for (let turn = 2; turn <= 400; turn += 1) {
    const reply = `Answer ${turn}.\n\n- Customers: ${turn * 3}\n- Open: ${turn % 7}`;
    long.messages.push(...writeTurn(long.id, hoursAgo(20 - turn / 40), `Question ${turn}: how many are open?`, reply));
  }

  const everything = seedChat(61, onboarding, 'Every tool and question', 1);
  const message = { id: demoId('cmm', ++messageCount), parts: [{ type: 'text', text: 'Show me everything' }] };
  // Posts the message as the send route does. Nobody reads the returned stream here, so it is
  // cancelled at once, and void drops the promise of that. The chat must have its reply as soon as
  // post returns, since the next statement sets a field on it.
  void post(everything, { message, userId: owner, isSteering: false, isRegeneration: false }).cancel();
  // Its question already waits when the workspace opens.
  everything.reply!.isHurried = true;

  // A base of exactly this name has to exist; without it, reading its id throws and the chats
  // below are not seeded.
  const reading = bases.find(({ name }) => name === 'Reading list')!;
  const hostile = seedChat(62, reading.id, 'Messages of strangers', 300);
  // Index 0 is the user's message and index 1 the agent's, in the order in which writeTurn returns
  // them.
  hostile.messages[0].parts.push(endlessSelection);
  hostile.messages[1].parts.push(...malformedParts);
  for (const [prompt, reply] of hostileTurns) {
    hostile.messages.push(...writeTurn(hostile.id, hoursAgo(300), prompt, reply));
  }

  // The archive time has to fall after the creation. Day 1 is made 1524 hours ago and archived
  // 1401 hours ago; day 60 is made 2940 and archived 1460 hours ago.
  for (let day = 1; day <= 60; day += 1) {
    seedChat(200 + day, stock, `Tagesbestand ${day}`, 1500 + day * 24, { archivedTime: hoursAgo(1400 + day) });
  }

  const clients = bases.filter(({ name }) => name.startsWith('Client'));
  clients.forEach(({ id, name }, index) => seedChat(300 + index, id, `Plan for ${name}`, 100 + index));
  const tickets = bases.find(({ name }) => name === 'Tickets')!;
  // The highest ticket is the youngest: ticket 2000 is one hour old, ticket 1 is 2000 hours old.
  // Their numbers, 1001 to 3000, lie above those of the other chats.
  for (let ticket = 2000; ticket > 0; ticket -= 1) {
    seedChat(1000 + ticket, tickets.id, `Ticket ${ticket}`, 2001 - ticket);
  }
});
