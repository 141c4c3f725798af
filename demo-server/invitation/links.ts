/*
 * Keeps the demo's invitation links in one array in memory and turns invitations into roles. Those
 * who manage a place reach its links by place and invitation id, while an invited person needs the
 * id together with the code. Reading an invitation changes nothing: it gives the place and the
 * role, and join is what writes a role into the place's record.
 */
import type { Context } from 'hono';

import type { IAcceptInvitationLinkRo } from '@/api/invitation/accept-invitation-link';
import type { Role } from '@/core/access/role';
import { HttpErrorCode } from '@/core/http-error';
import { IdPrefix } from '@/core/id';
import { getRandomString } from '@/core/random';

import { atStart } from '../at-start';
import { personOf } from '../people';
import { Refusal } from '../router';
import { bases, type Roles, spaces } from '../workspace';

interface Link<Given extends Role = Role> {
  invitationId: string;
  invitationCode: string;
  inviteUrl: string;
  role: Given;
  createdBy: string;
  createdTime: string;
  /** The space or the base that it leads into. */
  placeId: string;
}

const links: Link[] = [];
// Emptied in place, because every function here works on this same array.
atStart(() => void links.splice(0));

/** The page that takes up an invitation. */
export const INVITE_PAGE = '/invite';

export function addLink<Given extends Role>(placeId: string, role: Given, createdBy: string, { req }: Context) {
  const invitationId = IdPrefix.Invitation + getRandomString(16);
  const invitationCode = getRandomString(16);
  // Only the origin comes from the request, so the link leads to the host by which its maker
  // reached the server.
  const inviteUrl = new URL(`${INVITE_PAGE}?${new URLSearchParams({ invitationId, invitationCode })}`, req.url).href;
  const createdTime = new Date().toISOString();
  const link: Link<Given> = { invitationId, invitationCode, inviteUrl, role, createdBy, createdTime, placeId };
  links.push(link);
  return link;
}

/**
 * Only the place is checked. That the roles fit the narrower type is the caller's promise.
 */
export const listLinks = <Given extends Role>(placeId: string) =>
  links.filter((link): link is Link<Given> => link.placeId === placeId);

export function findLink(placeId: string, invitationId: string): Link {
  // The place must match too, so the id of a link into another place counts as not found.
  const link = links.find((one) => one.placeId === placeId && one.invitationId === invitationId);
  if (!link) throw new Refusal(HttpErrorCode.NOT_FOUND, 'This invitation does not exist any more');
  return link;
}

/**
 * A missing link throws before the splice. Otherwise indexOf would give -1, and the last link
 * would go instead.
 */
export const removeLink = (placeId: string, invitationId: string) =>
  void links.splice(links.indexOf(findLink(placeId, invitationId)), 1);

/** What a link leads into, for whoever has all of it. */
export function readInvitation({ invitationId, invitationCode }: IAcceptInvitationLinkRo) {
  const link = links.find((one) => one.invitationId === invitationId && one.invitationCode === invitationCode);
  // A link whose space or base is gone is refused just like an unknown one.
  const place = [...spaces, ...bases].find(({ id }) => id === link?.placeId);
  if (!link || !place) throw new Refusal(HttpErrorCode.NOT_FOUND, 'This invitation does not exist any more');
  return { place, role: link.role };
}

/** Gives somebody a role by an invitation, unless they have a higher one already. */
export function join({ roles }: { roles: Roles }, userId: string, role: Role) {
  roles[userId] ??= role;
}

/** Whoever gets the mail is there at once. */
export function inviteByMail(roles: Roles, emails: string[], role: Role) {
  for (const email of emails) join({ roles }, personOf(email).id, role);
  // These ids are not kept among the links, so listing the links of a place does not show them.
  return Object.fromEntries(
    emails.map((email) => [email, { invitationId: IdPrefix.Invitation + getRandomString(16) }]),
  );
}
