import { z } from 'zod';

export const COMPUTE_ACTIVITY_CHANGED = 'computeActivityChanged';

/** The changes in a table that the server announces to open clients. */
export const tableActionKeys = z.enum([
  'addRecord',
  'setRecord',
  'deleteRecord',
  'addField',
  'setField',
  'deleteField',
  'taskProcessing',
  'taskCompleted',
  'taskCancelled',
  'taskFailed',
  COMPUTE_ACTIVITY_CHANGED,
]);
export type ITableActionKey = z.infer<typeof tableActionKeys>;

export const viewActionKeys = z.enum(['applyViewFilter', 'applyViewGroup', 'applyViewStatisticFunc', 'showViewField']);
export type IViewActionKey = z.infer<typeof viewActionKeys>;

/** The messages on the action-trigger channel. */
export const actionTriggerBufferSchema = tableActionKeys;
