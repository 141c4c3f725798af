import { act, fireEvent, render, screen } from '@testing-library/react-native';

import type { SandboxFileListing, SandboxFilesClient } from '@/chat-core/files/sandbox-files-client';
import { showAlert } from '@/device/alert';
import { initI18n } from '@/shell/i18n/i18n';

import { SandboxFilesSheet } from './sandbox-files-sheet';

const entry = (path: string, type = 'file') => ({ name: path.slice(1), path, type, size: 2048, modifiedTime: 0 });

/** The requests for a folder. The test answers them in any order. */
const asked: { path?: string; answer: (listing?: SandboxFileListing) => Promise<void> }[] = [];
const client = {
  list: (path?: string) =>
    new Promise<SandboxFileListing>((resolve, reject) =>
      asked.push({
        path,
        answer: async (listing) => act(async () => (listing ? resolve(listing) : reject(new Error('No answer')))),
      }),
    ),
  storageUsage: async () => ({ storageUsedBytes: 4096, storageMaxBytes: 8192, uploadsSize: 1024, outputsSize: 0 }),
  remove: jest.fn(async () => {}),
} as unknown as SandboxFilesClient;

const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
const shown = () => screen.queryAllByText(/^(big|old|new|late)$/).map(({ props }) => props.children);

beforeAll(initI18n);

test('a late answer shows only in the folder that was asked for, and a file is deleted by its real path', async () => {
  render(<SandboxFilesSheet visible onClose={() => {}} client={client} />);
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  await asked[0].answer({ entries: [entry('/big', 'dir'), entry('/old')] });
  expect(screen.getByText('4.0 KB of 8.0 KB used')).toBeTruthy();

  press(/^big/);
  press('Back');
  await asked[1].answer({ entries: [entry('/late')] });
  expect(shown()).toEqual(['big', 'old']);
  await asked[2].answer();
  expect([shown(), Boolean(screen.getByText('Failed to load files.'))]).toEqual([['big', 'old'], true]);
  press('Retry');
  await asked[3].answer({ entries: [entry('/new\u202e')], truncated: true, totalCount: 7 });
  expect([shown(), Boolean(screen.getByText('Showing first 1 of 7'))]).toEqual([['new'], true]);

  fireEvent(screen.getByRole('button', { name: /^new/ }), 'longPress');
  const [name, , buttons] = jest.mocked(showAlert).mock.lastCall!;
  await act(async () => buttons!.find(({ style }) => style === 'destructive')!.onPress!());
  await asked[4].answer({ entries: [] });
  expect([name, jest.mocked(client.remove).mock.calls, shown()]).toEqual(['new', [[['/new\u202e']]], []]);
  expect(asked.map(({ path }) => path)).toEqual([undefined, '/big', undefined, undefined, undefined]);
});

test('the used storage is the one after the last deletion, also when an earlier answer comes later', async () => {
  const answers: ((usage: object) => void)[] = [];
  const slow = {
    ...client,
    list: async () => ({ entries: [entry('/old')] }),
    storageUsage: () => new Promise((resolve) => answers.push(resolve)),
  } as unknown as SandboxFilesClient;
  render(<SandboxFilesSheet visible onClose={() => {}} client={slow} />);
  fireEvent(await screen.findByRole('button', { name: /^old/ }), 'longPress');
  const [, , buttons] = jest.mocked(showAlert).mock.lastCall!;
  await act(async () => buttons!.find(({ style }) => style === 'destructive')!.onPress!());
  const answer = (index: number, storageUsedBytes: number) =>
    act(async () => answers[index]({ storageUsedBytes, storageMaxBytes: 8192 }));
  await answer(1, 2048);
  await answer(0, 4096);
  expect(screen.getByText('2.0 KB of 8.0 KB used')).toBeTruthy();
});
