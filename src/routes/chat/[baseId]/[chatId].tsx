import { screen } from '@/root/screen';

export default screen(() => import('@/chat/chat-screen'), 'ChatScreen');
