export { ChromeChatPage as default } from '../../pages/chrome/chat';
