export { ChatScreen } from '@/chat/chat-screen';
export { NewChatScreen } from '@/chat/new-chat/new-chat-screen';
export { IntegrationCallbackRoute } from '@/composer/connectors/integration-callback-route';
export { ArchivedChatsScreen } from '@/home/archived/archived-chats-screen';
export { NotificationsScreen } from '@/home/notifications/notifications-screen';
export { SettingsScreen } from '@/workspace/settings/settings-screen';

export { ScreenModals } from './screen-modals';
