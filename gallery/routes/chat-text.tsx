export { ChatTextPage as default } from '../pages/chat-text';
