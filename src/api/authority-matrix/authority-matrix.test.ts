import { authorityMatrixTableItemSchema } from './authority-matrix';
import { DefaultEnableActions, TablePermissionActions } from './permission-actions';

test('the actions that a role can lose in a table are those that an editor has there', () => {
  expect([...DefaultEnableActions].sort()).toEqual([...TablePermissionActions].sort());
  expect([DefaultEnableActions[0], TablePermissionActions[0]]).toEqual(['table|import', 'view|create']);
});

const item = { authorityMatrixRoleId: 'aur1', tableId: 'tbl1', createdTime: '2026-01-01T00:00:00Z' };

test.each([
  [{ disabledActions: ['record|update', 'view|read', 'record|update'] }, { disabledActions: ['record|update'] }],
  [{ disabledActions: ['view|share'] }, undefined],
  [{ fieldRecordPermission: [{ fieldId: 'fld1', disabledActions: ['record|delete'] }] }, undefined],
  [{ enabledViewIds: ['tbl1'] }, undefined],
])('a role that says %j about a table', (own, expected) => {
  const read = authorityMatrixTableItemSchema.safeParse({ ...item, ...own }).data;
  expect(read).toEqual(expected && { ...item, ...expected });
});
