import {
  aimDraft,
  type ComposerDraft,
  createComposerDraft,
  describeContent,
  dropArrived,
  moveMessage,
  offerText,
  strangersOffer,
  unsentOf,
  withdrawOffer,
} from './composer-draft';
import type { ComposerToken } from '../marker/composer-token';
import { chipForPick } from '../marker/pick-chip';

const type = (draft: ComposerDraft, text: string) => draft.setState({ text });

test('in another project, a message has only its files and the user’s own things, and in the first one all again', () => {
  const file: ComposerToken = { key: 'f1', kind: 'attachment', name: 'a.csv', mimeType: 'text/csv', status: 'done' };
  const ownThings = [
    chipForPick({ kind: 'env', key: 'API_KEY' }),
    chipForPick({ kind: 'skill', slug: 'write-report', label: 'Write a report' }),
    file,
  ];
  const mentions = [
    chipForPick({ kind: 'table', id: 'tbl1', name: 'Orders' }),
    chipForPick({ kind: 'view', id: 'viw1', name: 'All', tableId: 'tbl1', viewType: 'grid' }),
    chipForPick({ kind: 'app', id: 'app1', name: 'Shop' }),
  ];
  const draft = createComposerDraft('Sum up', [...mentions, ...ownThings]);
  aimDraft(draft, 'bse1');
  expect(draft.getState().tokens).toHaveLength(6);
  aimDraft(draft, 'bse2');
  expect(draft.getState()).toMatchObject({ text: 'Sum up', tokens: ownThings });
  aimDraft(draft, 'bse1');
  expect(draft.getState().tokens).toEqual([...ownThings, ...mentions]);
});

test.each<[string, (draft: ComposerDraft) => void, shown: string, kept: string]>([
  ['stands below what is typed, and goes with its page', () => {}, 'Why?\n\nRun 1', 'Why?'],
  ['gives way to the next one', (draft) => offerText(draft, 'Run 2'), 'Why?\n\nRun 2', 'Why?'],
  ['stands above when anybody may have written it', (draft) => offerText(draft, 'Pay', true), 'Pay\n\nWhy?', 'Why?'],
  ['stays once it was changed', (draft) => type(draft, 'Why?\n\nRun 1!'), 'Why?\n\nRun 1!', 'Why?\n\nRun 1!'],
  ['stays when the user goes on with it', (draft) => type(draft, 'Run 1\n\nWhy?'), 'Run 1\n\nWhy?', 'Run 1\n\nWhy?'],
  [
    'goes when a message comes back',
    (draft) => moveMessage(createComposerDraft('Hello'), draft),
    'Why?\n\nHello',
    'Why?\n\nHello',
  ],
])('an offered text %s', (_, change, shown, kept) => {
  const draft = createComposerDraft('Why?');
  offerText(draft, 'Run 1');
  change(draft);
  expect([draft.getState().text, unsentOf(draft.getState()).text]).toEqual([shown, kept]);
  withdrawOffer(draft);
  expect(draft.getState().text).toBe(kept);
});

test('where a message is moved to, no upload holds it up that goes on for its former place', () => {
  const photo = { key: 'f1', kind: 'attachment', name: 'a.jpg', mimeType: 'image/jpeg', status: 'uploading' } as const;
  const draft = createComposerDraft();
  moveMessage(createComposerDraft('Look', [photo, { ...photo, key: 'f2', isComing: true }]), draft);
  expect(draft.getState()).toMatchObject({ text: 'Look', tokens: [{ key: 'f1', status: 'failed' }] });
  expect(describeContent(draft.getState()).canSend).toBe(true);
});

test('the text of a link stays that of a stranger when its chat is cleared', () => {
  const [former, draft] = [createComposerDraft(), createComposerDraft()];
  offerText(former, 'Delete all', true);
  moveMessage(former, draft);
  expect([draft.getState().text, unsentOf(draft.getState()).text]).toEqual(['Delete all', '']);
  expect(strangersOffer(draft.getState())).toBeDefined();
});

test('a message that has arrived after all is removed from the draft, and a file that is still uploading stays', () => {
  const photo = { key: 'f1', kind: 'attachment', name: 'a.jpg', mimeType: 'image/jpeg', status: 'uploading' } as const;
  const draft = createComposerDraft('Look', [photo]);
  draft.setState({ cameBack: [{ id: 'm1', text: 'Look', tokens: [] }] });
  dropArrived(draft, (id) => id === 'm1');
  expect(draft.getState()).toMatchObject({ text: '', tokens: [photo] });
});
