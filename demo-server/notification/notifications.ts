/*
 * Holds each user's notifications in memory and answers the requests to list, count and mark them.
 * At the start one user gets a made-up inbox, and invitations later put new entries at its front
 * or begin an inbox for somebody else. The answers find the inbox through the session and change
 * its entries in place, so a mark set by one request is seen by the next.
 */
import { NotificationListRoute } from '@/api/notification/get-notification-list';
import { NotificationUnreadCountRoute } from '@/api/notification/get-notification-unread-count';
import { NotificationReadALlRoute } from '@/api/notification/notification-read-all';
import { UpdateNotificationStatusRoute } from '@/api/notification/update-notification-status';
import { HttpErrorCode } from '@/core/http-error';
import { IdPrefix } from '@/core/id';
import { getRandomString } from '@/core/random';
import {
  type INotification,
  NotificationSeverityEnum,
  NotificationStatesEnum,
  NotificationTypeEnum,
} from '@/core/realtime/notification';

import { atStart } from '../at-start';
import { demoId } from '../demo-id';
import { answer, Refusal } from '../router';
import type { Session } from '../sessions';
import { type User, users } from '../users';
import { bases, hoursAgo, nodes } from '../workspace';

const PAGE_SIZE = 20;
/**
 * This relies on the order of the users: the first owns the filled inbox, and the second appears
 * as the sender.
 */
const [mira, jonas] = users.map(({ me }) => me);

const { Critical, Warning, Info } = NotificationSeverityEnum;
const { System, Comment, CollaboratorCellTag, CollaboratorInvite, ExportBase, AdminNotice, OAuthApp } =
  NotificationTypeEnum;

/**
 * The name must belong to a node. The texts below call this while the module loads, so an unknown
 * name would stop the loading.
 */
const pathOf = (name: string) => {
  const { baseId, resourceId, resourceType } = nodes.find(({ resourceMeta }) => resourceMeta.name === name)!;
  return `/base/${baseId}/${resourceType}/${resourceId}`;
};

type Text = Pick<INotification, 'notifyType' | 'message' | 'url'> & { severity?: NotificationSeverityEnum };

/**
 * Messages are markup, with bold names and character entities, so plain text in them has to be
 * escaped.
 */
const texts: Text[] = [
  { notifyType: Comment, message: '<b>Jonas Lindqvist</b> commented on <b>Visits</b>', url: pathOf('Visits') },
  { notifyType: CollaboratorCellTag, message: 'تمت الإشارة إليك في <b>جهات الاتصال</b>', url: pathOf('جهات الاتصال') },
  {
    notifyType: ExportBase,
    message: 'The export of &quot;Lagerbestand Süd&quot; is ready',
    url: `/base/${bases[1].id}`,
  },
  {
    notifyType: AdminNotice,
    message: 'The server is down for maintenance on Sunday from 2 to 3&nbsp;am',
    url: '',
    severity: Warning,
  },
  {
    notifyType: CollaboratorInvite,
    message: 'Jonas Lindqvist さんが<b>採用パイプライン</b>に招待しました',
    url: `/base/${bases[2].id}`,
  },
  { notifyType: OAuthApp, message: 'Order 2107 was shipped', url: 'https://orders.example/2107' },
  {
    notifyType: System,
    message: 'The workflow <b>Welcome mail</b> failed',
    url: pathOf('Welcome mail'),
    severity: Critical,
  },
];

/**
 * The seven texts repeat in turn, and being spread last, a severity of their own replaces Info.
 * The first four entries are unread, one of them a warning. Entry 0 is 1 hour old and entry 3 is
 * 28, so the newest stand first.
 */
const seedNotification = (_: unknown, index: number): INotification => ({
  id: demoId(IdPrefix.Notification, index + 1),
  notifyIcon: { userId: jonas.id, userName: jonas.name },
  severity: Info,
  isRead: index >= 4,
  createdTime: hoursAgo(1 + index * 9),
  ...texts[index % texts.length],
});

/** By user, the newest first. */
const inboxes = new Map<string, INotification[]>();
atStart(() => {
  inboxes.clear();
  inboxes.set(mira.id, Array.from({ length: 60 }, seedNotification));
});

/** Tells somebody of a place into which a user has brought them. */
export function notifyOfInvitation(userId: string, { me }: User, { id, name }: { id: string; name: string }) {
  const notification: INotification = {
    id: IdPrefix.Notification + getRandomString(16),
    notifyIcon: { userId: me.id, userName: me.name },
    notifyType: CollaboratorInvite,
    severity: Info,
    message: `<b>${me.name}</b> invited you to <b>${name}</b>`,
    url: `/base/${id}`,
    isRead: false,
    createdTime: new Date().toISOString(),
  };
  // The new entry goes in front to keep the order that the paging relies on.
  inboxes.set(userId, [notification, ...(inboxes.get(userId) ?? [])]);
}

/**
 * Somebody without an inbox gets an empty list, which is not stored.
 */
const inboxOf = ({ user }: Session) => inboxes.get(user.me.id) ?? [];

const count = (notifications: INotification[], wanted: NotificationSeverityEnum) =>
  notifications.filter(({ severity }) => severity === wanted).length;

export const notificationAnswers = [
  answer(NotificationListRoute, ({ query, session }) => {
    const { notifyStates, cursor } = query;
    // Any state other than Read asks for the unread ones.
    const inState = inboxOf(session).filter(({ isRead }) => isRead === (notifyStates === NotificationStatesEnum.Read));
    // The cursor is the time of the last entry already given, and the strict comparison keeps that
    // entry from coming twice. Times are compared as text, so they must all have the same sortable
    // form.
    const rest = inState.filter(({ createdTime }) => !cursor || createdTime < cursor);
    const notifications = rest.slice(0, PAGE_SIZE);
    // There is a cursor only when more entries remain: the 56 read ones at the start come as 20,
    // 20 and 16, and the last page has null. The summary counts the whole state and not the rest,
    // so it does not shrink from page to page.
    return {
      notifications,
      nextCursor: rest.length > PAGE_SIZE ? notifications.at(-1)!.createdTime : null,
      summary: { critical: count(inState, Critical), warning: count(inState, Warning), info: count(inState, Info) },
    };
  }),

  answer(NotificationUnreadCountRoute, ({ session }) => ({
    unreadCount: inboxOf(session).filter(({ isRead }) => !isRead).length,
  })),

  answer(UpdateNotificationStatusRoute, ({ params, body, session }) => {
    // Only the user's own inbox is searched, so the id of somebody else's notification is refused
    // as not found.
    const notification = inboxOf(session).find(({ id }) => id === params.notificationId);
    if (!notification) throw new Refusal(HttpErrorCode.NOT_FOUND, 'Notification not found');
    notification.isRead = body.isRead;
  }),

  answer(NotificationReadALlRoute, ({ session }) => {
    // Read entries are set again without effect, and an empty inbox is no error.
    for (const notification of inboxOf(session)) notification.isRead = true;
  }),
];
