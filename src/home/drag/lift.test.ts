import { liftableRows, liftRow } from './lift';
import type { PageRow } from '../list/list-rows';
import { placeRows } from '../list/place-rows';

const row = (id: string, spaceId: string) =>
  ({ key: id, kind: 'base', base: { id, spaceId }, collapsed: true, gap: 8 }) as PageRow;

test('a base changes places only with those of its own space, for the user has an order for each space', () => {
  const rows = placeRows([row('own', 'here'), row('next', 'here'), row('shared', 'there')], 1);
  expect(liftableRows(rows).map(({ key }) => key)).toEqual(['own', 'next']);
  expect(liftRow(rows[0].top, rows, 0, 0)?.slots).toEqual([
    { id: 'own', y: 0, height: 40 },
    { id: 'next', y: 40, height: 40 },
  ]);
});
