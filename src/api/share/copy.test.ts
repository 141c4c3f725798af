import { shareViewCopyQuerySchema } from './copy';

const ORDER = 'Cell selection coordinates must be ordered from top-left to bottom-right';

test.each([
  ['[[0,0],[0,0]]', undefined, undefined],
  ['[[0,0],[1,1],[2,2]]', undefined, 'ranges: Cell selections require exactly two coordinates'],
  ['[[2,0],[1,3]]', undefined, `ranges: ${ORDER}`],
  ['[[0,2],[5,4]]', 'rows', 'ranges.1: Selection ranges must be ascending'],
  ['[[3,3]]', 'columns', undefined],
  ['[[0,0],[1', undefined, 'ranges: ranges must be valid JSON'],
  ['[[0,0],[1,-1]]', undefined, 'ranges.1.1: Too small: expected number to be >=0'],
])('the ranges %s of type %s: %s', (ranges, type, problem) => {
  const issues = shareViewCopyQuerySchema.safeParse({ ranges, type }).error?.issues ?? [];
  expect(issues.map(({ path, message }) => `${path.join('.')}: ${message}`)).toEqual(problem ? [problem] : []);
});
