export { ArchivedChatsScreen as default } from '@/home/archived/archived-chats-screen';
