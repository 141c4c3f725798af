import * as index from './index';
import * as root from './root';

/** Two endpoints each, such as the departments of the own organization and those of any. */
const NAMESAKES = [
  'createWorkflow',
  'GET_DEPARTMENT_LIST',
  'GET_DEPARTMENT_USER',
  'GET_ORGANIZATION_ME',
  'getDepartmentList',
  'getDepartmentListRoute',
  'getDepartmentUsers',
  'getDepartmentUsersRoute',
  'getOrganizationMe',
  'GetSpaceListRoute',
  'imConfigSchema',
];

test('what both entries offer is one and the same, but for what the server itself names alike', () => {
  const other = new Map(Object.entries(root));
  const different = Object.entries(index).flatMap(([name, value]) =>
    other.has(name) && other.get(name) !== value ? [name] : [],
  );
  expect(different.filter((name) => !NAMESAKES.includes(name))).toEqual([]);
});

test('an answer that may lack its body may be null, as callers get it then', () => {
  const routes = index.getRoutes().filter(({ responses }) =>
    Object.values(responses).some(({ content }) => {
      const schema = content?.['application/json']?.schema;
      return schema?.safeParse(undefined).success && !schema.safeParse(null).success;
    }),
  );
  expect(routes.map(({ path }) => path)).toEqual([]);
});
