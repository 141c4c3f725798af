import { notificationBufferSchema, notificationUrlSchema } from './notification';

const notification = {
  id: 'notA',
  notifyIcon: { userId: 'usrA', userName: 'Ann' },
  notifyType: 'comment',
  url: '/base/bseA',
  message: 'Ann wrote to you',
  severity: 'info',
  isRead: false,
  createdTime: '2024-03-05T10:00:00.000Z',
};

test.each([
  [{}, 0, []],
  [{ notifyIcon: { iconUrl: '/bell.svg' }, messageI18n: null }, 3, []],
  [{ notifyIcon: { userId: 'usrA' } }, 0, ['notification.notifyIcon']],
  [
    { id: 'comA', notifyType: 'news', severity: 'high' },
    0,
    ['id', 'notifyType', 'severity'].map((key) => `notification.${key}`),
  ],
  [{ isRead: undefined }, 1.5, ['notification.isRead', 'unreadCount']],
  [{}, -1, ['unreadCount']],
])('a notification with %j, %d unread', (changes, unreadCount, faults) => {
  const { error } = notificationBufferSchema.safeParse({ notification: { ...notification, ...changes }, unreadCount });
  expect((error?.issues ?? []).map(({ path }) => path.join('.'))).toEqual(faults);
});

test.each([
  [undefined, true],
  [{ baseId: 'bseA', tableId: 'tblA', commentId: 'comA' }, true],
  [{ baseId: 'bseA' }, false],
  [{ baseId: 'bseA', tableId: 'tblA', recordId: 'fldA' }, false],
])('the target %j', (target, accepted) => {
  expect(notificationUrlSchema.safeParse(target).success).toBe(accepted);
});
