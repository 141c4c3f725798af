import { baseFilterSetSchema } from '@/core/filter/filter';

import { previewConfigItemSchema } from './admin/setting-extension/preview-config';
import { topLevelConditionSchema } from './automation/logic/kind/condition';
import { workflowVariablesSchema } from './automation/workflow-variable';
import { baseQueryFilter } from './base/query/base-query-filter';

const setting = { path: 'aiConfig', label: 'AI', description: '' };
const variable = { groupKey: 'meta', type: 'object', name: 'Record', key: 'record' };
const filterSet = (inner: object[]) => ({ conjunction: 'and', filterSet: inner });

test.each([
  ['groups of a filter', baseFilterSetSchema, filterSet],
  ['groups of a query', baseQueryFilter, filterSet],
  ['conditions of a workflow', topLevelConditionSchema, (all: object[]) => ({ all })],
  ['variables of a workflow', workflowVariablesSchema.element, (children: object[]) => ({ ...variable, children })],
  ['settings of a preview', previewConfigItemSchema, (children: object[]) => ({ ...setting, children })],
])('%s can be nested, but not so deeply that they fill the stack', (_, schema, around) => {
  const nest = (depth: number) => Array.from({ length: depth }).reduce<object>((inner) => around([inner]), around([]));
  expect(schema.safeParse(nest(300)).data).toEqual(nest(300));
  expect(schema.safeParse(nest(5000)).success).toBe(false);
});
