export { NotificationsScreen as default } from '@/home/notifications/notifications-screen';
