export { ChatPanelPage as default } from '../pages/chat-panel';
