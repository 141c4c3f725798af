import { createComposerDraft, dropMentions } from './composer-draft';
import type { ComposerToken } from '../marker/composer-token';
import { chipForPick } from '../marker/pick-chip';

test('of what a message refers to, only the user’s own things and their files go along into another project', () => {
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
  dropMentions(draft);
  expect(draft.getState()).toMatchObject({ text: 'Sum up', tokens: ownThings });
});
