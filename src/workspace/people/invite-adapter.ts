import { addBaseCollaborator } from '@/api/base/add-base-collaborator';
import { createBaseInvitationLink } from '@/api/base/create-base-invitation-link';
import { deleteBaseCollaborator } from '@/api/base/delete-base-collaborator';
import { deleteBaseInvitationLink } from '@/api/base/delete-base-invitation-link';
import { emailBaseInvitation } from '@/api/base/email-base-invitation';
import { getBaseCollaboratorList } from '@/api/base/get-base-collaborator-list';
import { listBaseInvitationLink } from '@/api/base/list-base-invitation-link';
import { updateBaseCollaborator } from '@/api/base/update-base-collaborator';
import { updateBaseInvitationLink } from '@/api/base/update-base-invitation-link';
import { addSpaceCollaborator, type IAddCollaborator } from '@/api/space/add-space-collaborator';
import type { PrincipalType } from '@/api/space/collaborator-type';
import { createSpaceInvitationLink } from '@/api/space/create-space-invitation-link';
import { deleteSpaceCollaborator } from '@/api/space/delete-space-collaborator';
import { deleteSpaceInvitationLink } from '@/api/space/delete-space-invitation-link';
import { emailSpaceInvitation } from '@/api/space/email-space-invitation';
import { getSpaceCollaboratorList, type ICollaboratorItem } from '@/api/space/get-space-collaborator-list';
import { type IItemSpaceInvitationLinkVo, listSpaceInvitationLink } from '@/api/space/list-space-invitation-link';
import { updateSpaceCollaborator } from '@/api/space/update-space-collaborator';
import { updateSpaceInvitationLink } from '@/api/space/update-space-invitation-link';
import { BaseRole, type IBaseRole, Role, RoleLevel } from '@/core/access/role';
import { contentOf } from '@/shell/http-client';

const MEMBERS_TAKE = 100;

/** The members and invitations of a base or a space, with the same functions for both. */
export interface InviteAdapter {
  scope: 'base' | 'space';
  scopeId: string;
  /** The roles that exist here, with the highest one first. */
  roles: readonly Role[];
  listLinks: () => Promise<IItemSpaceInvitationLinkVo[]>;
  createLink: (role: Role) => Promise<IItemSpaceInvitationLinkVo>;
  updateLink: (invitationId: string, role: Role) => Promise<unknown>;
  deleteLink: (invitationId: string) => Promise<unknown>;
  sendEmails: (emails: string[], role: Role) => Promise<unknown>;
  /** Gives the first members who match the search, and the number of all who do. */
  listMembers: (search: string) => Promise<{ collaborators: ICollaboratorItem[]; total: number }>;
  updateMember: (principalId: string, principalType: PrincipalType, role: Role) => Promise<unknown>;
  removeMember: (principalId: string, principalType: PrincipalType) => Promise<unknown>;
  addMembers: (members: IAddCollaborator[], role: Role) => Promise<unknown>;
}

const memberQuery = (search: string) => ({ take: MEMBERS_TAKE, search: search || undefined });

/** A base does not have every role, but the server checks that, and refuses the others. */
const forBase = (role: Role) => ({ role: role as IBaseRole });

export const baseInviteAdapter = (baseId: string): InviteAdapter => ({
  scope: 'base',
  scopeId: baseId,
  roles: Object.values(BaseRole),
  listLinks: async () => (await listBaseInvitationLink(baseId)).data,
  createLink: async (role) =>
    contentOf(await createBaseInvitationLink({ baseId, createBaseInvitationLinkRo: forBase(role) })),
  updateLink: (invitationId, role) =>
    updateBaseInvitationLink({ baseId, invitationId, updateBaseInvitationLinkRo: forBase(role) }),
  deleteLink: (invitationId) => deleteBaseInvitationLink({ baseId, invitationId }),
  sendEmails: async (emails, role) =>
    contentOf(await emailBaseInvitation({ baseId, emailBaseInvitationRo: { emails, ...forBase(role) } })),
  listMembers: async (search) => (await getBaseCollaboratorList(baseId, memberQuery(search))).data,
  updateMember: (principalId, principalType, role) =>
    updateBaseCollaborator({ baseId, updateBaseCollaborateRo: { principalId, principalType, ...forBase(role) } }),
  removeMember: (principalId, principalType) =>
    deleteBaseCollaborator({ baseId, deleteBaseCollaboratorRo: { principalId, principalType } }),
  addMembers: (collaborators, role) => addBaseCollaborator(baseId, { collaborators, ...forBase(role) }),
});

export const spaceInviteAdapter = (spaceId: string): InviteAdapter => ({
  scope: 'space',
  scopeId: spaceId,
  roles: RoleLevel,
  listLinks: async () => (await listSpaceInvitationLink(spaceId)).data,
  createLink: async (role) =>
    contentOf(await createSpaceInvitationLink({ spaceId, createSpaceInvitationLinkRo: { role } })),
  updateLink: (invitationId, role) =>
    updateSpaceInvitationLink({ spaceId, invitationId, updateSpaceInvitationLinkRo: { role } }),
  deleteLink: (invitationId) => deleteSpaceInvitationLink({ spaceId, invitationId }),
  sendEmails: async (emails, role) =>
    contentOf(await emailSpaceInvitation({ spaceId, emailSpaceInvitationRo: { emails, role } })),
  listMembers: async (search) => (await getSpaceCollaboratorList(spaceId, memberQuery(search))).data,
  updateMember: (principalId, principalType, role) =>
    updateSpaceCollaborator({ spaceId, updateSpaceCollaborateRo: { principalId, principalType, role } }),
  removeMember: (principalId, principalType) =>
    deleteSpaceCollaborator({ spaceId, deleteSpaceCollaboratorRo: { principalId, principalType } }),
  addMembers: (collaborators, role) => addSpaceCollaborator(spaceId, { collaborators, role }),
});

/** The roles that a user may give to others: their own and all below it. */
export function assignableRoles(roles: readonly Role[], ownRole?: Role): Role[] {
  if (!ownRole) return [];
  const own = roles.indexOf(ownRole);
  if (own >= 0) return roles.slice(own);
  // The owner of a base is always the owner of its space. So "owner" is no role of a base, but whoever has it may give all
  // others.
  return ownRole === Role.Owner ? [...roles] : [];
}
