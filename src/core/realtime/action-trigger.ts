import { z } from 'zod';

export const COMPUTE_ACTIVITY_CHANGED = 'computeActivityChanged';

/** The changes of a table that open clients are told about. */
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

/** What the action-trigger channel carries. */
export const actionTriggerBufferSchema = tableActionKeys;
