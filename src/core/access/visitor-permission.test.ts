import { allActions } from './action';
import { ShareViewEditPermissions, TemplateRolePermission } from './visitor-permission';

test('visitors only read, unless the share lets them edit records', () => {
  const granted = allActions.filter((action) => TemplateRolePermission[action]);
  expect(granted.filter((action) => !action.endsWith('|read'))).toEqual(['base|query_data']);
  expect(Object.keys(TemplateRolePermission)).toHaveLength(allActions.length);
  const editing = ShareViewEditPermissions.filter((action) => !granted.includes(action));
  expect(editing).toEqual(['record|create', 'record|update', 'record|delete']);
});
