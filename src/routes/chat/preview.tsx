import { screen } from '@/root/screen';

export default screen(() => import('@/new-chat/preview/chat-preview-screen'), 'ChatPreviewScreen');
