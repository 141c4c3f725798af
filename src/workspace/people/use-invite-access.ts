import { checkPermissions } from '@/core/access/role-permission';
import { useAllBases } from '@/data/bases/use-all-bases';
import { useBasePermission } from '@/data/bases/use-base-permission';
import { useSpaces } from '@/data/use-spaces';

import { assignableRoles, baseInviteAdapter, type InviteAdapter, spaceInviteAdapter } from './invite-adapter';

/** What the user may do with the members and invitations of a base or a space. */
export function useInviteAccess(scope: InviteAdapter['scope'], scopeId: string) {
  const isBase = scope === 'base';
  const adapter = isBase ? baseInviteAdapter(scopeId) : spaceInviteAdapter(scopeId);
  const base = useAllBases().data?.find(({ id }) => isBase && id === scopeId);
  const space = useSpaces().data?.find(({ id }) => !isBase && id === scopeId);
  const permission = useBasePermission(isBase ? scopeId : undefined).data;
  const { name, role } = base ?? space ?? {};
  return {
    adapter,
    name,
    roles: assignableRoles(adapter.roles, role),
    canCreateLinks: isBase
      ? permission?.['base|invite_link'] === true
      : role !== undefined && checkPermissions(role, ['space|invite_link']),
  };
}
