/*
 * Turns a map from ids to roles into a sorted list of departments and people, and cuts filtered
 * pages out of such a list.
 */
import { CollaboratorType, PrincipalType } from '@/api/space/collaborator-type';
import type { ICollaboratorItem } from '@/api/space/get-space-collaborator-list';
import type { Role } from '@/core/access/role';

import { departments } from './departments';
import { listPeople } from './people';
import { rank } from './rights';
import { hoursAgo, type Roles } from './workspace';

/** Those who have a role, the highest first. */
export function toCollaborators(roles: Roles, resourceType = CollaboratorType.Space): ICollaboratorItem[] {
  const people = listPeople();
  // A smaller rank comes first. The sort is stable, so holders of equal rank keep the order of the
  // map's entries.
  const ranked = Object.entries(roles).sort(([, one], [, other]) => rank(one) - rank(other));
  return ranked.flatMap(([id, role]): ICollaboratorItem[] => {
    const grant = { role, resourceType, createdTime: hoursAgo(1000) };
    const department = departments.find((one) => one.id === id);
    if (department) {
      return [{ ...grant, type: PrincipalType.Department, departmentId: id, departmentName: department.name }];
    }
    const person = people.find((one) => one.id === id);
    // An id that belongs to neither a department nor a person drops out, as flatMap adds nothing
    // for an empty list.
    if (!person) return [];
    const { name: userName, email, avatar } = person;
    return [{ ...grant, type: PrincipalType.User, userId: id, userName, email, avatar }];
  });
}

/**
 * A missing type or role does not filter. An empty list of roles is not the same as none: it
 * matches nobody.
 */
interface MemberFilter {
  search?: string;
  skip?: number;
  take?: number;
  type?: PrincipalType;
  role?: Role[];
}

/** A page of those who match. */
export function selectCollaborators(
  all: ICollaboratorItem[],
  { search = '', skip = 0, take = 50, type, role }: MemberFilter,
) {
  // Search ignores case and looks at name and email for people, but only at the name for
  // departments.
  const matching = all.filter((one) => {
    const text = one.type === PrincipalType.User ? `${one.userName} ${one.email}` : one.departmentName;
    const isWanted = (!type || one.type === type) && (!role || role.includes(one.role));
    return isWanted && text.toLowerCase().includes(search.toLowerCase());
  });
  // The total counts the matches before the cut: with 120 matches, skip 100 and take 50, the page
  // holds 20 and the total says 120.
  return { collaborators: matching.slice(skip, skip + take), total: matching.length };
}
