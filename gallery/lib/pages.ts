/** Path and title of every page, in the order of the list. */
export const pages: [path: string, title: string][] = [
  ['theme', 'Colours and type'],
  ['icons', 'Icons and logos'],
  ['controls', 'Controls'],
  ['lists', 'Screens, lists and states'],
  ['sheets', 'Sheets'],
  ['gate-card', 'Gate card'],
  ['motion', 'Motion'],
  ['chrome', 'Page chrome'],
  ['identity', 'Identity and headers'],
  ['notices', 'Notices'],
  ['files', 'Files'],
  ['composer', 'Composer'],
  ['chat-text', 'Text of a chat'],
  ['agent-work', "The agent's work"],
  ['reply-cards', 'Cards of a reply'],
  ['chat-timeline', 'Conversation'],
];
