import { type CachedHome, homeProjects, nextHomeOffset, reorderHomeProjects } from './home-pages';

const pageOf = (ids: string) => ({ projects: [...ids].map((id) => ({ base: { id } })), total: 5 });
const homeOf = (...pages: string[]) => ({ pages: pages.map(pageOf), pageParams: [0, 3] }) as unknown as CachedHome;
const idsOf = ({ pages }: CachedHome) => pages.map(({ projects }) => projects.map(({ base }) => base.id).join(''));

test('a base can be moved to another page, and all pages keep their sizes', () => {
  const home = homeOf('ABC', 'DE');
  expect(idsOf(reorderHomeProjects(home, 'E', 'A', 'before'))).toEqual(['EAB', 'CD']);
  expect(reorderHomeProjects(home, 'B', 'A', 'after')).toBe(home);
  expect(reorderHomeProjects(home, 'B', 'X', 'after')).toBe(home);
});

test('a base that is on two pages is shown only once, but counted twice when the next page is read', () => {
  const { pages } = homeOf('ABC', 'C');
  expect(homeProjects(pages)).toHaveLength(3);
  expect(nextHomeOffset(pages[1], pages)).toBe(4);
});

test.each([
  ['all are there', ['ABC', 'DE']],
  ['a page came back empty', ['ABC', '']],
])('no further page is read when %s', (_, ids) => {
  const { pages } = homeOf(...ids);
  expect(nextHomeOffset(pages[1], pages)).toBeUndefined();
});
