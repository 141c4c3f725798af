export { ChatScreen } from '@/chat/chat-screen';
export { NewChatScreen } from '@/new-chat/new-chat-screen';
export { IntegrationCallbackRoute } from '@/composer/connectors/integration-callback-route';
export { ArchivedChatsScreen } from '@/home/archived/archived-chats-screen';
export { NotificationsScreen } from '@/notifications/inbox/notifications-screen';
export { SettingsScreen } from '@/workspace/settings/settings-screen';

export { ScreenModals } from './screen-modals';
