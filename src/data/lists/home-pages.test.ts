import { type CachedHome, homeProjects, nextHomeOffset, reorderHomeProjects } from './home-pages';

const pageOf = (ids: string) => ({ projects: [...ids].map((id) => ({ base: { id } })), total: 5 });
const homeOf = (...pages: string[]) => ({ pages: pages.map(pageOf), pageParams: [0, 3] }) as unknown as CachedHome;
const idsOf = ({ pages }: CachedHome) => pages.map(({ projects }) => projects.map(({ base }) => base.id).join(''));

test('a base moves across pages, which keep their sizes', () => {
  const home = homeOf('ABC', 'DE');
  expect(idsOf(reorderHomeProjects(home, 'E', 'A', 'before'))).toEqual(['EAB', 'CD']);
  expect(reorderHomeProjects(home, 'B', 'A', 'after')).toBe(home);
  expect(reorderHomeProjects(home, 'B', 'X', 'after')).toBe(home);
});

test('a base that moved between two reads shows once, and its repeat counts as read', () => {
  const { pages } = homeOf('ABC', 'C');
  expect(homeProjects(pages)).toHaveLength(3);
  expect(nextHomeOffset(pages[1], pages)).toBe(4);
});

test.each([
  ['all are there', ['ABC', 'DE']],
  ['a page came back empty', ['ABC', '']],
])('no page follows when %s', (_, ids) => {
  const { pages } = homeOf(...ids);
  expect(nextHomeOffset(pages[1], pages)).toBeUndefined();
});
