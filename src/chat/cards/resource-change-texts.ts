import type { TFunction } from 'i18next';

import type { IResourceOperation } from '@/api/chat/resource-changes';
import type { ResourceChangeRow, ResourceChangeStat } from '@/chat-core/resource-changes/resource-change-row';

const MINUS = '−';

/** A sum with its sign, such as "+3": "?" when nobody counted the records, and nothing when there is nothing to count. */
function signedSum(sign: string, stats: ResourceChangeStat[]): string | undefined {
  if (!stats.length) return undefined;
  if (stats.some(({ records, count }) => records && count === undefined)) return `${sign}?`;
  return sign + stats.reduce((sum, { count = 1 }) => sum + count, 0);
}

/** What was added and what was removed; a change counts as both. */
export function resourceChangeCounts({ structure, stats }: ResourceChangeRow) {
  const all = [...structure.flatMap((group) => group.stats), ...stats];
  return {
    added: signedSum(
      '+',
      all.filter(({ action }) => action !== 'delete'),
    ),
    removed: signedSum(
      MINUS,
      all.filter(({ action }) => action === 'update' || action === 'delete'),
    ),
  };
}

/** Whether the operation has a text of its own, or changes nothing. */
const isSpecial = ({ workflow, routine, app, command }: IResourceOperation) =>
  Boolean(workflow?.method || routine?.method || app) || command === 'automation:generate-flowchart';

/** All that a row says, in words. */
export function resourceChangeDetails(row: ResourceChangeRow, t: TFunction): string[] {
  const { resourceType, action, group, structure, stats, workflow, routine, publication } = row;
  const isOwn = (operation: IResourceOperation) =>
    operation.resourceType === resourceType && operation.action === action && !isSpecial(operation);
  const details: string[] = [];
  if (action && group.operations.some(isOwn)) {
    details.push(action === 'create' ? t('chat.changes.resourceCreated') : t(`chat.changes.${action}`));
  }
  for (const part of structure) {
    for (const { action: change, count = 1 } of part.stats) {
      details.push(t(`chat.changes.structureStats.${part.resourceType}.${change}`, { count }));
    }
  }
  for (const { action: change, count, records } of stats) {
    if (!records) continue;
    const isCounted = count !== undefined;
    details.push(isCounted ? t(`chat.changes.records.${change}Count`, { count }) : t(`chat.changes.records.${change}`));
  }
  if (workflow) details.push(t(`chat.changes.workflow.${workflow}`));
  if (routine) details.push(t(`chat.changes.routine.${routine}`));
  if (publication) details.push(t(`chat.changes.publication.${publication}`));
  return details;
}
