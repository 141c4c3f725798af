export { ReplyCardsPage as default } from '../pages/reply-cards';
