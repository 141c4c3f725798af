import { setTimeout as wait } from 'node:timers/promises';

import { GetRowCountDetailRoute } from '@/api/billing/get-row-count-detail';
import { RefreshRowCountRoute } from '@/api/billing/refresh-row-count';

import { answer } from '../router';

const bases = [
  { baseId: 'bseDemo000000000001', baseName: 'Customer onboarding', activeRowCount: 1840, trashRowCount: 12 },
  { baseId: 'bseDemo000000000002', baseName: 'Lagerbestand Süd', activeRowCount: 620, trashRowCount: 0 },
  { baseId: 'bseDemo000000000003', baseName: '採用パイプライン', activeRowCount: 75, trashRowCount: 3 },
].map((base) => ({ ...base, isBaseInTrash: false, totalRowCount: base.activeRowCount + base.trashRowCount }));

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
      yield { id: 'progress' as const, completed: index + 1, total: bases.length, baseName };
      await wait(50);
    }
    yield { id: 'done' as const, detail, calibratedAt: new Date().toISOString() };
  }),
];
