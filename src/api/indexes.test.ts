import * as index from './index';
import * as root from './root';

/**
 * Each of these names belongs to two endpoints, such as those for the departments of the user's own organization and of
 * any other.
 */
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

test('a name that both entries export stands for the same, except for those that the server uses twice', () => {
  const other = new Map(Object.entries(root));
  const different = Object.entries(index).flatMap(([name, value]) =>
    other.has(name) && other.get(name) !== value ? [name] : [],
  );
  expect(different.filter((name) => !NAMESAKES.includes(name))).toEqual([]);
});

test('an answer whose body may be missing may also be null, since that is what callers get', () => {
  const routes = index.getRoutes().filter(({ responses }) =>
    Object.values(responses).some(({ content }) => {
      const schema = content?.['application/json']?.schema;
      return schema?.safeParse(undefined).success && !schema.safeParse(null).success;
    }),
  );
  expect(routes.map(({ path }) => path)).toEqual([]);
});
