/*
 * Builds a message part that lists successful changes to tables, fields, views, records and other
 * resources in the demo base. A helper fills in what the operations have in common, and each entry
 * adds the details of its own resource type. The ids come from the shared demo constants where
 * other demo messages refer to the same resource.
 */
import type { IResourceChangesPartData, IResourceOperation } from '@/api/chat/resource-changes';
import { FieldType } from '@/core/fields/field-type';
import { ViewType } from '@/core/views/view-type';

import { DEMO_BASE_ID, LEADS, REPORT, reportVersion, VISITS } from './demo-base';

/**
 * Leaves out the members that the helper sets itself, so an entry can't state its own base or
 * success.
 */
type Members = Omit<IResourceOperation, 'id' | 'command' | 'baseId' | 'success'>;

/**
 * For op-1 this adds the demo base id and success to the four members that the entry gives.
 */
const operation = (id: string, command: string, members: Members): IResourceOperation => ({
  id,
  command,
  baseId: DEMO_BASE_ID,
  success: true,
  ...members,
});

/**
 * The call id is that of the gallery's table creation. The new fields and the view point to the
 * visits table through tableId. Record changes have no resourceId; they carry a count that equals
 * the number of ids listed, such as 3 for recA, recB and recC.
 */
const data: IResourceChangesPartData = {
  toolCallId: 'g-bash-1',
  orvaneCli: {
    navigation: 'auto',
    operations: [
      operation('op-1', 'table:create', {
        resourceType: 'table',
        action: 'create',
        resourceId: VISITS.id,
        name: VISITS.name,
      }),
      operation('op-2', 'field:create', {
        resourceType: 'field',
        action: 'create',
        resourceId: 'fldVisitDate0000001',
        tableId: VISITS.id,
        name: '拜访日期',
        field: { type: FieldType.Date },
      }),
      operation('op-3', 'field:create', {
        resourceType: 'field',
        action: 'create',
        resourceId: 'fldOwner00000000001',
        tableId: VISITS.id,
        name: '负责人',
        field: { type: FieldType.User },
      }),
      operation('op-4', 'view:create', {
        resourceType: 'view',
        action: 'create',
        resourceId: 'viwThisWeek00000001',
        tableId: VISITS.id,
        name: '本周拜访',
        view: { type: ViewType.Grid },
      }),
      operation('op-5', 'record:update', {
        resourceType: 'record',
        action: 'update',
        tableId: LEADS.id,
        name: LEADS.name,
        record: { count: 3, ids: ['recA', 'recB', 'recC'] },
      }),
      operation('op-6', 'record:delete', {
        resourceType: 'record',
        action: 'delete',
        tableId: LEADS.id,
        name: LEADS.name,
        record: { count: 2, ids: ['recX', 'recY'] },
      }),
      operation('op-7', 'automation:activate', {
        resourceType: 'workflow',
        action: 'update',
        resourceId: 'wflDaily00000000001',
        name: '每日拜访提醒',
        workflow: { method: 'activate' },
      }),
      operation('op-8', 'app:update', {
        resourceType: 'app',
        action: 'update',
        resourceId: 'appCrm000000000001',
        name: '客户管理',
        app: { publication: 'published', version: 3 },
      }),
      operation('op-9', 'artifact:create', {
        resourceType: 'artifact',
        action: 'create',
        resourceId: REPORT.id,
        name: REPORT.name,
        artifact: reportVersion(1),
      }),
    ],
  },
};

/** Changes to one resource of every kind that a reply can tell of. */
export const DEMO_RESOURCE_CHANGES_PART = { type: 'data-resource-changes' as const, data };
