import { z } from 'zod';

/** The resources whose operations can be permitted. An action is a resource, a bar and a verb. */
export enum ActionPrefix {
  Space = 'space',
  Base = 'base',
  Table = 'table',
  View = 'view',
  Record = 'record',
  Field = 'field',
  Automation = 'automation',
  Routine = 'routine',
  App = 'app',
  User = 'user',
  TableRecordHistory = 'table_record_history',
  Instance = 'instance',
  Enterprise = 'enterprise',
}

export const spaceActions = [
  'space|create',
  'space|delete',
  'space|read',
  'space|update',
  'space|invite_email',
  'space|invite_link',
  'space|grant_role',
] as const;
export const spaceActionSchema = z.enum(spaceActions);

export const baseActions = [
  'base|create',
  'base|delete',
  'base|read',
  'base|read_all',
  'base|update',
  'base|invite_email',
  'base|invite_link',
  'base|table_import',
  'base|table_export',
  'base|authority_matrix_config',
  'base|query_data',
] as const;
export const baseActionSchema = z.enum(baseActions);

export const tableActions = [
  'table|create',
  'table|delete',
  'table|read',
  'table|update',
  'table|import',
  'table|export',
  'table|trash_read',
  'table|trash_update',
  'table|trash_reset',
  'table|archive_read',
  'table|archive_manage',
] as const;
export const tableActionSchema = z.enum(tableActions);

export const viewActions = ['view|create', 'view|delete', 'view|read', 'view|update', 'view|share'] as const;
export const viewActionSchema = z.enum(viewActions);

export const fieldActions = ['field|create', 'field|delete', 'field|read', 'field|update'] as const;
export const fieldActionSchema = z.enum(fieldActions);

export const recordActions = [
  'record|create',
  'record|delete',
  'record|read',
  'record|update',
  'record|comment',
  'record|copy',
  'record|archive',
] as const;
export const recordActionSchema = z.enum(recordActions);

export const tableRecordHistoryActions = ['table_record_history|read'] as const;
export const tableRecordHistoryActionSchema = z.enum(tableRecordHistoryActions);

export const automationActions = [
  'automation|create',
  'automation|delete',
  'automation|read',
  'automation|update',
] as const;
export const automationActionSchema = z.enum(automationActions);

export const routineActions = ['routine|create', 'routine|delete', 'routine|read', 'routine|update'] as const;
export const routineActionSchema = z.enum(routineActions);

export const appActions = ['app|create', 'app|delete', 'app|read', 'app|update'] as const;
export const appActionSchema = z.enum(appActions);

export const userActions = [
  'user|email_read',
  'user|integrations',
  'user|spaces_read',
  'user|notifications_send',
] as const;
export const userActionSchema = z.enum(userActions);

export const instanceActions = ['instance|read', 'instance|update'] as const;
export const instanceActionSchema = z.enum(instanceActions);

export const enterpriseActions = ['enterprise|read', 'enterprise|update'] as const;
export const enterpriseActionSchema = z.enum(enterpriseActions);

/** Each resource's actions, for those who look them up by the resource. */
export const actionPrefixMap = {
  [ActionPrefix.Space]: [...spaceActions],
  [ActionPrefix.Base]: [...baseActions],
  [ActionPrefix.Table]: [...tableActions],
  [ActionPrefix.View]: [...viewActions],
  [ActionPrefix.Field]: [...fieldActions],
  [ActionPrefix.Record]: [...recordActions],
  [ActionPrefix.TableRecordHistory]: [...tableRecordHistoryActions],
  [ActionPrefix.Automation]: [...automationActions],
  [ActionPrefix.Routine]: [...routineActions],
  [ActionPrefix.App]: [...appActions],
  [ActionPrefix.User]: [...userActions],
  [ActionPrefix.Instance]: [...instanceActions],
  [ActionPrefix.Enterprise]: [...enterpriseActions],
};

export const allActions = Object.values(actionPrefixMap).flat();
export type Action = (typeof allActions)[number];
