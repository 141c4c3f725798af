/*
 * Shows the parts of the home screen and of a new chat with made-up data, without asking a server
 * for the bases and spaces. The sample rows are overlays on one template chat, and the sheets sit
 * behind buttons that hold their own open state. HomePiecesPage makes a query client whose cache
 * is filled beforehand and provides it to Pieces, so the base pickers below it find their lists
 * there. The provider has to stay above Pieces for that. What a visitor picks in several sections
 * ends up in one shared text under "Sheets".
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { type ReactElement, useState } from 'react';
import { Text, View } from 'react-native';

import type { IChatStarterCard } from '@/api/chat/get-chat-starters';
import { RoutineRunStatus } from '@/api/routine/routine-run-status';
import { ChatMenuSheet } from '@/chat/page/chat-menu-sheet';
import { Role } from '@/core/access/role';
import type { HomeChat } from '@/data/chats/home-chat';
import { ChatRowBody, chatRowLayout } from '@/home/chat-row/chat-row-body';
import type { ChatRowStatus } from '@/home/chat-row/chat-row-status';
import { RoutineExamples } from '@/home/routine-example-cards';
import { BasePickerSheet } from '@/new-chat/base-picker-sheet';
import { StarterDeck } from '@/new-chat/starters/starter-deck';
import { queryKeys } from '@/shell/queries/query-keys';
import { Button } from '@/ui/button';
import { fontSize, spacing, useTheme } from '@/ui/theme';

import { GalleryPage, Section } from '../lib/gallery-page';

/**
 * Resolves after the given number of milliseconds and never rejects. The chat menu uses it to
 * imitate the delay of a server.
 */
const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
/**
 * Gives the ISO time that lies this many hours back. One hour is 3,600,000 ms, so 3 hours subtract
 * 10,800,000. The sample rows call it once when the module loads, so their times grow older while
 * the gallery stays open.
 */
const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString();

/**
 * Template for the sample rows. It has to be a complete HomeChat, because the rows name just the
 * members in which they differ.
 */
const chat: HomeChat = {
  id: 'cht1',
  name: 'Clean the list of leads',
  createdBy: 'usr1',
  createdTime: hoursAgo(3),
  isApp: false,
  isRoutine: false,
  pinned: false,
  state: 'idle',
  unread: false,
  serverState: true,
};
/**
 * Members that turn the template chat into a run of a routine. They are spread into a row, so
 * anything written after them there, such as createdTime, is kept next to them.
 */
const run = (status: RoutineRunStatus) => ({ isRoutine: true, routine: { routineId: 'rtn1', runId: 'run1', status } });

/**
 * Pairs of changes to the template and an optional status for the row. The status is passed
 * separately because it is not a member of the merged chat. The long name tests how the line is
 * cut, and the Arabic one how text from right to left is laid out.
 */
const rows: [Partial<HomeChat>, ChatRowStatus?][] = [
  [{}],
  [{ name: 'Which invoices are still open?' }, 'unread'],
  [{ name: 'Compare the prices of last year with those of this year, by supplier' }, 'running'],
  [{ name: 'Connect the mailbox' }, 'waiting'],
  [{ name: 'Visit planner', isApp: true }, 'failed'],
  [{ name: '' }],
  [{ name: 'خطة الزيارات', isApp: true }, 'unread'],
];
/**
 * The same pairs for runs of a routine, shown with their times. The ages differ on purpose: 0
 * hours is the moment of loading, rows without a createdTime keep the 3 hours of the template, and
 * 400 hours are 16 days and 16 hours.
 */
const runs: [Partial<HomeChat>, ChatRowStatus?][] = [
  [{ name: 'Morning summary', ...run(RoutineRunStatus.Running), createdTime: hoursAgo(0) }, 'running'],
  [{ name: 'Morning summary', ...run(RoutineRunStatus.Success) }, 'unread'],
  [{ name: 'Morning summary of everything that changed', ...run(RoutineRunStatus.Canceled) }],
  [{ name: 'Morning summary', ...run(RoutineRunStatus.Failed), createdTime: hoursAgo(400) }, 'failed'],
];

/**
 * Lays each change over the template and hands the result to the row body. The change is spread
 * last, so its members win over those of the template. The index serves as key because several
 * runs share a name and the lists are never reordered.
 */
function Rows({ chats, showTime }: { chats: typeof rows; showTime: boolean }) {
  return (
    <View>
      {chats.map(([change, status], index) => (
        <View key={index} style={{ ...chatRowLayout, minHeight: 44 }}>
          <ChatRowBody chat={{ ...chat, ...change }} status={status} showTime={showTime} />
        </View>
      ))}
    </View>
  );
}

/**
 * One card for each of four kinds, with short and long texts mixed so that cards of unequal
 * content stand side by side. A pick in the gallery reports the title; the prompt is not used by
 * the handler here.
 */
const cards: IChatStarterCard[] = [
  { kind: 'pull', title: 'Bring in the open tickets', subtitle: 'One row for each', prompt: 'Bring them in' },
  {
    kind: 'automation',
    title: 'Remind the owners of visits that are due this week or next',
    subtitle: '',
    prompt: 'Go',
  },
  { kind: 'app', title: 'Visit planner', subtitle: 'The route of the day on one page, for everybody', prompt: 'Build' },
  { kind: 'routine', title: 'What changed since yesterday', subtitle: 'Every weekday at 8', prompt: 'Every weekday' },
];

/**
 * Couples a button with a sheet and owns the open state. The sheet function is called on every
 * render, also while closed, so the sheet stays mounted and receives visible as a prop. Calling it
 * as a plain function matters: used as a component type, the inline arrows of Pieces would be new
 * types on each render, and React would remount the sheet and lose its state.
 */
function Opens({ title, sheet }: { title: string; sheet: (visible: boolean, close: () => void) => ReactElement }) {
  const [visible, setVisible] = useState(false);
  return (
    <>
      <Button title={title} variant="secondary" onPress={() => setVisible(true)} />
      {sheet(visible, () => setVisible(false))}
    </>
  );
}

/**
 * Plays the server for the chat menu. Pinning takes half a second and renaming a full second
 * before the local state changes. Archiving always rejects after a second, which lets the menu
 * show its failure path, while deleting resolves and changes nothing here. Name and pin outlive
 * the closing of the sheet, because this component stays mounted inside Opens.
 */
function ChatMenu({ visible, close, isApp }: { visible: boolean; close: () => void; isApp?: boolean }) {
  const [name, setName] = useState('Clean the list of leads');
  const [pinned, setPinned] = useState(false);
  return (
    <ChatMenuSheet
      visible={visible}
      onClose={close}
      name={name}
      isApp={isApp}
      pinned={pinned}
      onTogglePin={() => wait(500).then(() => setPinned(!pinned))}
      onRename={(newName) => wait(1000).then(() => setName(newName))}
      onArchive={() => wait(1000).then(() => Promise.reject(new Error('The server is not available')))}
      onDelete={() => wait(500)}
    />
  );
}

/** Makes a query cache with the bases of one space, as if the server had answered. */
function createClient() {
  // Data written into the cache never counts as stale, so mounting a picker does not trigger a
  // refetch of the lists set below. With the default of zero, a mounting query would try to load
  // them again.
  const client = new QueryClient({ defaultOptions: { queries: { staleTime: Infinity } } });
  // Names for the first four bases, in several scripts. The last one repeats 28 characters seven
  // times, which gives 196, far more than a row can hold.
  const names = [
    'Customer onboarding',
    'Lagerbestand Süd',
    '採用パイプライン',
    'A name that is far too long '.repeat(7),
  ];
  // Makes 24 bases, enough for a list that scrolls. Indexes 0 to 3 take the names above, and from
  // index 4 on the fallback gives "Project 4" up to "Project 23". The first two have an emoji, the
  // others null as their icon.
  const bases = Array.from({ length: 24 }, (_, index) => ({
    id: `bse${index}`,
    name: names[index] ?? `Project ${index}`,
    spaceId: 'spc1',
    icon: ['🤝', '📦'][index] ?? null,
  }));
  // The keys must come from queryKeys, since a picker finds an entry by the same key. An entry
  // with an empty list for spc2 is an answer without bases, which differs from a missing entry
  // that would still have to be loaded.
  client.setQueryData(queryKeys.spaceBases('spc1'), bases);
  client.setQueryData(queryKeys.spaceBases('spc2'), []);
  // The single recent entry points at the first base of spc1, so the same base appears in both
  // lists under the same id.
  client.setQueryData(queryKeys.recentBases, {
    total: 1,
    list: [{ resourceId: 'bse0', resourceType: 'base', lastVisitTime: hoursAgo(1), resource: bases[0] }],
  });
  // The ids match the two lists of bases above. The roles differ, with Owner in the first space
  // and Viewer in the second.
  client.setQueryData(queryKeys.spaces, [
    { id: 'spc1', name: 'Company', role: Role.Owner },
    { id: 'spc2', name: 'Hiring', role: Role.Viewer },
  ]);
  return client;
}

/**
 * Puts the samples in order. It must be rendered below the QueryClientProvider, because the base
 * pickers read from its cache.
 */
function Pieces() {
  const { colors } = useTheme();
  // Last pick from the base sheet, the starter cards or the routine examples. They share this one
  // value, so a new pick replaces the former one wherever it came from.
  const [picked, setPicked] = useState('');
  return (
    <GalleryPage>
      <Section title="Chats">
        <Rows chats={rows} showTime={false} />
      </Section>
      <Section title="Runs of a routine">
        <Rows chats={runs} showTime />
      </Section>
      <Section title="Sheets">
        <Text style={{ color: colors.muted, fontSize: fontSize.small }}>{picked && `Picked: ${picked}`}</Text>
        <Opens title="Menu of a chat" sheet={(visible, close) => <ChatMenu visible={visible} close={close} />} />
        <Opens title="Menu of an app" sheet={(visible, close) => <ChatMenu visible={visible} close={close} isApp />} />
        <Opens
          title="Base of a chat"
          sheet={(visible, close) => (
            <BasePickerSheet
              visible={visible}
              spaceId="spc1"
              selectedId="bse1"
              onClose={close}
              onPick={({ name }) => setPicked(name)}
            />
          )}
        />
        <Opens
          title="A space without bases"
          sheet={(visible, close) => (
            <BasePickerSheet visible={visible} spaceId="spc2" onClose={close} onPick={() => {}} />
          )}
        />
      </Section>
      <Section title="Cards of a new chat">
        <StarterDeck
          surface="all"
          source="model"
          loading={false}
          cards={cards}
          onPick={(card) => setPicked(card.title)}
        />
        <View style={{ height: spacing.lg }} />
        <StarterDeck surface="all" source="fallback" loading cards={[]} onPick={() => {}} />
      </Section>
      <Section title="First routines">
        <RoutineExamples onPick={setPicked} />
      </Section>
    </GalleryPage>
  );
}

/**
 * Passes createClient itself to useState, so React calls it for the first render and keeps the
 * result. A client made directly in the body would be replaced on each render, together with its
 * filled cache.
 */
export function HomePiecesPage() {
  const [client] = useState(createClient);
  return (
    <QueryClientProvider client={client}>
      <Pieces />
    </QueryClientProvider>
  );
}
