/*
 * Answers the two billing calls for row counts with figures that are computed once, when the
 * module loads. The plain answer and the last event of the refresh carry the same detail object,
 * so a refresh only reports progress base by base and counts nothing anew.
 */
import { setTimeout as wait } from 'node:timers/promises';

import { GetRowCountDetailRoute } from '@/api/billing/get-row-count-detail';
import { RefreshRowCountRoute } from '@/api/billing/refresh-row-count';

import { answer } from '../router';
import { bases as seededBases } from '../workspace';

const bases = seededBases.map(({ id, name, activeRowCount, trashRowCount }) => ({
  baseId: id,
  baseName: name,
  activeRowCount,
  trashRowCount,
  totalRowCount: activeRowCount + trashRowCount,
  isBaseInTrash: false,
}));

const sum = (key: 'activeRowCount' | 'trashRowCount' | 'totalRowCount') =>
  bases.reduce((total, base) => total + base[key], 0);

const detail = {
  bases,
  totalActiveRowCount: sum('activeRowCount'),
  totalTrashRowCount: sum('trashRowCount'),
  totalRowCount: sum('totalRowCount'),
};

export const rowCountAnswers = [
  answer(GetRowCountDetailRoute, () => detail),

  answer(RefreshRowCountRoute, async function* () {
    for (const [index, { baseName }] of bases.entries()) {
      // With index + 1, the last base reports as many completed as the total, before the done
      // event follows.
      yield { id: 'progress' as const, completed: index + 1, total: bases.length, baseName };
      await wait(50);
    }
    yield { id: 'done' as const, detail, calibratedAt: new Date().toISOString() };
  }),
];
