export { ChatTimelinePage as default } from '../pages/chat-timeline';
