import { screen } from '@/shell/root/screens';

export default screen('NotificationsScreen');
