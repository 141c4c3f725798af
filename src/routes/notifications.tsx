import { screen } from '@/root/screen';

export default screen(() => import('@/notifications/inbox/notifications-screen'), 'NotificationsScreen');
