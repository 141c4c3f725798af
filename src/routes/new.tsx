export { NewChatScreen as default } from '@/chat/new-chat/new-chat-screen';
