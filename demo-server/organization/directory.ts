/*
 * Answers the directory's two queries from the demo data: departments with their place in the
 * tree, and people page by page.
 */
import { getDepartmentListRoute } from '@/api/organization/own/get-department-list';
import { getDepartmentUsersRoute } from '@/api/organization/own/get-department-users';

import { departmentPath, departments } from '../departments';
import { listPeople } from '../people';
import { answer } from '../router';

const includes = (text: string, search: string) => text.toLowerCase().includes(search.toLowerCase());

/**
 * A department search covers all levels and ignores parentId; without a search, only the direct
 * children of parentId are listed.
 */
export const directoryAnswers = [
  answer(getDepartmentListRoute, ({ query: { parentId, search } }) =>
    departments
      .filter((department) => (search ? includes(department.name, search) : department.parentId === parentId))
      .map((department) => {
        const path = departmentPath(department.id);
        return {
          ...department,
          path: path.map(({ id }) => id),
          pathName: path.map(({ name }) => name),
          hasChildren: departments.some((other) => other.parentId === department.id),
        };
      }),
  ),

  answer(getDepartmentUsersRoute, ({ query: { departmentId, search = '', skip = 0, take = 50 } }) => {
    // An empty search matches everybody, since each string includes the empty one.
    const matching = listPeople().filter(
      (person) =>
        (!departmentId || person.departmentId === departmentId) && includes(`${person.name} ${person.email}`, search),
    );
    // The total counts the matches before the cut: of 120 matches, skip 100 and take 50 give 20
    // users and a total of 120.
    const page = matching.slice(skip, skip + take);
    return {
      users: page.map(({ id, name, email, avatar }) => ({ id, name, email, avatar: avatar ?? undefined })),
      total: matching.length,
    };
  }),
];
