export { ChatMessagesPage as default } from '../pages/chat-messages';
