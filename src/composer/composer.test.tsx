import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ComponentProps, createRef, type ReactElement } from 'react';

import type { IUserMeVo } from '@/api/auth/user-me';
import { showAlert } from '@/device/alert';
import { selectRange } from '@/device/keyboard/select-range';
import { initI18n } from '@/shell/i18n/i18n';
import { useNetworkStore } from '@/shell/network/network-store';
import { queryClient } from '@/shell/queries/query-client';
import { useSessionStore } from '@/shell/session/session-store';

import { attachFiles } from './attachments/attach-files';
import { uploadChatFile } from './attachments/upload-chat-file';
import { Composer, type ComposerHandle } from './composer';
import { addMessage, type ComposerDraft, createComposerDraft, removeChip, replaceDraft } from './drafts/composer-draft';
import type { OnSend } from './drafts/send-draft';
import type { ChatFileRef, ComposerAttachment, ComposerToken } from './marker/composer-token';
import { withCache } from '../../test/with-cache';

jest.mock('@/device/keyboard/select-range', () => ({ selectRange: jest.fn() }));
jest.mock('./attachments/upload-chat-file', () => ({ uploadChatFile: jest.fn() }));

const ref = { name: 'a.pdf', token: 't1', mimetype: 'application/pdf', size: 1, path: 'p' };
const PDF = '@att[a.pdf](token:t1;type:application/pdf;size:1;path:p)';
const file = (status: ComposerAttachment['status']): ComposerToken => ({
  key: status,
  kind: 'attachment',
  name: 'a.pdf',
  mimeType: 'application/pdf',
  status,
  ref: status === 'done' ? ref : undefined,
});
const table: ComposerToken = {
  key: 't',
  kind: 'marker',
  label: 'Orders',
  icon: 'table',
  marker: '@tbl[Orders](id:tbl1)',
};

const input = () => screen.getByLabelText('Message Nuvik');
const text = () => input().props.value;
const type = (next: string) => fireEvent.changeText(input(), next);
const send = () => fireEvent.press(screen.getByRole('button', { name: 'Send' }));

const show = (element: ReactElement) => render(element, withCache(queryClient));
const composer = (props: Partial<ComponentProps<typeof Composer>>) => (
  <Composer busy={false} onSend={() => 'sent'} onStop={() => {}} {...props} />
);

beforeAll(initI18n);
beforeEach(() => {
  jest.clearAllMocks();
  useNetworkStore.setState({ offline: false, sendNotice: undefined });
});

test.each<[string, string, ComposerToken[], idle: string, busy: string, message: string]>([
  ['nothing', ' \n ', [], 'Send off', 'Stop', ''],
  ['text', ' Hi ', [], 'Send', 'Send', 'Hi'],
  ['a resource and text', 'Hi', [table], 'Send', 'Send', '@tbl[Orders](id:tbl1)\nHi'],
  ['an uploaded file', '', [file('done')], 'Send', 'Send', PDF],
  ['a file that failed', '', [file('failed')], 'Send off', 'Send off', ''],
  ['a file on its way, and text', 'Hi', [file('uploading')], 'Send off', 'Send off', ''],
])('%s', (_, initialText, initialTokens, idle, busy, message) => {
  const onSend = jest.fn();
  const button = () => {
    const [found] = screen.queryAllByRole('button', { name: /^(Send|Stop)$/ });
    return `${found.props['aria-label'] ?? found.props.accessibilityLabel}${found.props.accessibilityState?.disabled ? ' off' : ''}`;
  };
  const draft = { initialText, initialTokens, onSend };
  show(composer({ ...draft, busy: true }));
  expect(button()).toBe(busy);
  screen.rerender(composer(draft));
  expect(button()).toBe(idle);

  if (!message) return;
  send();
  send();
  expect(onSend.mock.calls).toEqual([[message, expect.anything()]]);
  expect([text(), screen.queryByText('a.pdf')]).toEqual(['', null]);
});

test('a refused message comes back with its chips, and a failure says why', async () => {
  const onSend = jest.fn().mockResolvedValueOnce('rejected').mockRejectedValueOnce(new Error('No way'));
  show(composer({ onSend, initialText: 'Hi', initialTokens: [table] }));
  for (const alerts of [0, 1]) {
    await act(async () => send());
    expect([text(), Boolean(screen.getByText('Orders'))]).toEqual(['Hi', true]);
    expect(showAlert).toHaveBeenCalledTimes(alerts);
    // The field has kept the focus since the message was sent, so there is no new focus event.
    type('Hi!');
    expect(text()).toBe('Hi!');
    type('Hi');
  }
  expect(showAlert).toHaveBeenCalledWith('Something went wrong', 'No way');
});

test('a refused message joins what was typed meanwhile, with its files as they were, and leaves the caret there', async () => {
  let answer = (_outcome: string) => {};
  const photo = { ...file('done'), uri: 'file:///a.jpg' } as ComposerToken;
  const draft = createComposerDraft('One', [photo]);
  show(composer({ draft, onSend: () => new Promise((done) => (answer = done)) }));
  send();
  // Until the keyboard has gone, the user may type on.
  type('Two');
  fireEvent(input(), 'selectionChange', { nativeEvent: { selection: { start: 2, end: 2 } } });
  await act(async () => answer('rejected'));
  expect([text(), draft.getState().tokens]).toEqual(['Two\n\nOne', [photo]]);
  expect(jest.mocked(selectRange).mock.calls).toEqual([[expect.anything(), 2, 2]]);
});

test('whoever takes a message back from the queue goes on at its end, wherever the caret was', () => {
  const draft = createComposerDraft('Two');
  const ref = createRef<ComposerHandle>();
  show(composer({ draft, ref }));
  fireEvent(input(), 'selectionChange', { nativeEvent: { selection: { start: 2, end: 2 } } });
  act(() => {
    addMessage(draft, 'One');
    ref.current!.focus();
  });
  expect([text(), jest.mocked(selectRange).mock.calls.length]).toEqual(['Two\n\nOne', 0]);
});

test('the host keeps a message until the server has it, also when its composer has gone', async () => {
  const host = { onTextChange: jest.fn(), onTokensChange: jest.fn() };
  const told = () => host.onTextChange.mock.calls.flat();
  const draft = createComposerDraft('One');
  const onSend = jest.fn<unknown, Parameters<OnSend>>(() => new Promise(() => {}));
  show(composer({ ...host, draft, onSend }));
  send();
  fireEvent(input(), 'focus');
  type('Two');
  expect(told()).toEqual(['One', 'Two\n\nOne']);
  act(() => onSend.mock.calls[0][1].onAccepted());
  expect(told().at(-1)).toBe('Two');

  let fail = (_error: Error) => {};
  screen.rerender(composer({ ...host, draft, onSend: () => new Promise((_, refuse) => (fail = refuse)) }));
  send();
  screen.unmount();
  await act(async () => fail(new Error('Timed out')));
  expect([told().at(-1), draft.getState().text]).toEqual(['Two', 'Two']);
});

test('a message that came back keeps its id when it is sent again unchanged', async () => {
  const onSend = jest.fn<unknown, Parameters<OnSend>>(() => 'rejected');
  show(composer({ onSend, initialText: 'Hi' }));
  for (const next of ['Hi', 'Hi!']) {
    await act(async () => send());
    type(next);
  }
  await act(async () => send());
  const [first, second, third] = onSend.mock.calls.map(([, { id }]) => id);
  expect([second === first, third === first]).toEqual([true, false]);
});

test('offline nothing is sent and nothing is lost', () => {
  const onSend = jest.fn();
  useNetworkStore.setState({ offline: true });
  show(composer({ onSend, initialText: 'Hi' }));
  send();
  expect([onSend.mock.calls.length, text()]).toEqual([0, 'Hi']);
  expect(useNetworkStore.getState().sendNotice?.kind).toBe('network');
});

test('a new start text replaces what is typed, and the same start text does not', () => {
  show(composer({ initialText: 'A' }));
  type('B');
  screen.rerender(composer({ initialText: 'A', initialTokens: [table] }));
  expect([text(), screen.queryByText('Orders')]).toEqual(['B', null]);
  screen.rerender(composer({}));
  expect(text()).toBe('B');
  screen.rerender(composer({ initialText: 'A' }));
  expect(text()).toBe('A');
});

describe('files', () => {
  const photo = { uri: 'file:///a.jpg', name: 'a.jpg', mimeType: 'image/jpeg' };
  let settle: { done: (ref: ChatFileRef) => void; fail: (error: Error) => void }[];
  let draft: ComposerDraft;
  const states = () => draft.getState().tokens.map((token) => token.kind === 'attachment' && token.status);

  beforeEach(() => {
    settle = [];
    draft = createComposerDraft('Look');
    jest.mocked(uploadChatFile).mockImplementation(() => new Promise((done, fail) => settle.push({ done, fail })));
    attachFiles(draft, [photo, { ...photo, uri: 'file:///b.jpg', name: 'b.jpg' }], 'bse1');
  });
  afterEach(async () => act(async () => settle.forEach(({ done }) => done(ref))));

  test('upload on while their composer is not shown and while another message takes the text', async () => {
    show(composer({ draft }));
    screen.unmount();
    act(() => replaceDraft(draft, 'Edited'));
    await act(async () => settle[1].done(ref));
    expect(states()).toEqual(['uploading', 'done']);
    show(composer({ draft }));
    expect([text(), Boolean(screen.getByText('b.jpg'))]).toEqual(['Edited', true]);
  });

  test('that fail say so, unless they were removed meanwhile', async () => {
    show(composer({ draft }));
    fireEvent.press(screen.getByRole('button', { name: 'a.jpg, Remove attachment' }));
    await act(async () => settle.forEach(({ fail }) => fail(new Error('Too large'))));
    expect(states()).toEqual(['failed']);
    expect(jest.mocked(showAlert).mock.calls).toEqual([['Upload failed', 'Too large']]);
  });

  test('that failed are uploaded again in their place, once for two presses, and can be removed meanwhile', async () => {
    show(composer({ draft, baseId: 'bse1' }));
    const chips = draft.getState().tokens.map(({ key }) => key);
    const failures = () => jest.mocked(showAlert).mock.calls.length;
    const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
    for (const told of [2, 3]) {
      await act(async () => settle.forEach(({ fail }) => fail(new Error('Too large'))));
      expect([states(), failures()]).toEqual([['failed', 'failed'], told]);
      const again = screen.getByRole('button', { name: 'a.jpg, Upload failed, Retry' });
      act(() => [again, again].forEach((button) => fireEvent.press(button)));
    }
    expect([states(), settle.length]).toEqual([['uploading', 'failed'], 4]);
    expect(draft.getState().tokens.map(({ key }) => key)).toEqual(chips);

    press('a.jpg, Remove attachment');
    press('b.jpg, Upload failed, Retry');
    await act(async () => settle.forEach(({ done }) => done(ref)));
    expect([states(), failures()]).toEqual([['done'], 3]);
  });

  test('that failed stay when a message goes without them, and leave the button to stop the reply', async () => {
    const sent: string[] = [];
    const host = { draft, baseId: 'bse1', onSend: (message: string) => void sent.push(message) };
    show(composer(host));
    await act(async () => settle.forEach(({ fail }) => fail(new Error('No line'))));
    await act(async () => send());
    expect([sent, text(), states()]).toEqual([['Look'], '', ['failed', 'failed']]);
    screen.rerender(composer({ ...host, busy: true }));
    const uploadAgain = () => {
      expect(screen.getByRole('button', { name: 'Stop' })).toBeTruthy();
      fireEvent.press(screen.getByRole('button', { name: 'a.jpg, Upload failed, Retry' }));
      expect(screen.getByRole('button', { name: 'Send' })).toBeTruthy();
    };
    uploadAgain();
    await act(async () => settle[2].fail(new Error('No line')));
    uploadAgain();
    await act(async () => settle[3].done(ref));
    await act(async () => send());
    expect([sent, states()]).toEqual([['Look', PDF], ['failed']]);
  });

  test('that are many leave room for other requests, and one that is removed makes room', async () => {
    const names = ['1', '2', '3'];
    attachFiles(
      draft,
      names.map((name) => ({ ...photo, name, uri: name })),
      'bse1',
    );
    const sent = () => jest.mocked(uploadChatFile).mock.calls.map(([{ name }]) => name);
    expect(sent()).toEqual(['a.jpg', 'b.jpg', '1']);

    const [first, , , fourth] = draft.getState().tokens;
    [first, fourth].forEach(({ key }) => removeChip(draft, key));
    expect(jest.mocked(uploadChatFile).mock.calls.map(([, , signal]) => signal?.aborted)).toEqual([true, false, false]);
    await act(async () => settle[0].fail(new Error('Aborted')));
    expect(sent()).toEqual(['a.jpg', 'b.jpg', '1', '3']);
    expect(showAlert).not.toHaveBeenCalled();
  });

  test('are sent no further when their user signs out', async () => {
    attachFiles(draft, [photo, photo], 'bse1');
    useSessionStore.getState().setUser({ id: 'usrNext' } as IUserMeVo);
    const sent = jest.mocked(uploadChatFile).mock.calls;
    expect(sent.map(([, , signal]) => signal?.aborted)).toEqual([true, true, true]);
    await act(async () => settle.forEach(({ fail }) => fail(new Error('Aborted'))));
    expect([sent.length, jest.mocked(showAlert).mock.calls]).toEqual([3, []]);
  });
});
