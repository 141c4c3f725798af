import { screen } from '@/root/screen';

export default screen(() => import('@/home/archived/archived-chats-screen'), 'ArchivedChatsScreen');
