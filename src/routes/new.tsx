import { screen } from '@/root/screen';

export default screen(() => import('@/new-chat/new-chat-screen'), 'NewChatScreen');
