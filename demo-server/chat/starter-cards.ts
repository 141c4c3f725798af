/*
 * Defines the suggestions for a new chat as constants and groups them by the surface that shows
 * them. The order in each list is the order of the data. When a prompt is sent unchanged, its
 * wording decides which script chooseScript picks: the tickets card holds “Connect” and so leads
 * to askForConnection.
 */
import type { IChatStarterCard, IChatStarterSurface } from '@/api/chat/get-chat-starters';

/** The cards of a new chat. Their prompts show what the agent of the demo can do: ask, connect a service, pick a sheet. */
const tickets: IChatStarterCard = {
  kind: 'pull',
  title: 'Bring in the open support tickets',
  subtitle: 'One row for each, with who waits since when',
  prompt: 'Connect our help desk and bring every open ticket into a table: who waits, since when, and for what.',
};
/**
 * The word “questions” in the prompt matters: it makes chooseScript return askQuestions.
 */
const reminders: IChatStarterCard = {
  kind: 'automation',
  title: 'Remind owners of visits that are due',
  subtitle: 'A message on the morning of each visit',
  prompt: 'Send the owner of each visit a reminder on its morning. Ask me your questions first.',
};
/**
 * No pattern in scripts.ts fits this prompt, so the type of the chat decides: an app chat gets
 * buildApp, another one the plain sample text.
 */
const planner: IChatStarterCard = {
  kind: 'app',
  title: 'Visit planner for the field team',
  subtitle: 'Today’s route on one page',
  prompt: 'Build a planner in which the field team sees the visits of the day and notes how each one went.',
};
const board: IChatStarterCard = {
  kind: 'app',
  title: 'A board of every customer’s next step',
  subtitle: '',
  prompt: 'Build a board with one column for each step of the onboarding, and one card for each customer.',
};
const welcomeForm: IChatStarterCard = {
  kind: 'app',
  title: 'Welcome form for new customers',
  subtitle: 'Fills the table of companies by itself',
  prompt: 'Build a form for new customers that files what they enter in the table of companies.',
};
const summary: IChatStarterCard = {
  kind: 'routine',
  title: 'What changed since yesterday',
  subtitle: 'Every weekday at 8, in five lines',
  prompt: 'Every weekday at 8, tell me in five lines what changed in this project since the day before.',
};
const quietCustomers: IChatStarterCard = {
  kind: 'routine',
  title: 'Customers who have gone quiet',
  subtitle: 'Mondays at 9, with a draft for each',
  prompt: 'Every Monday at 9, list the customers we have not heard from for two weeks and draft a mail to each.',
};
/**
 * The word “sheet” leads this prompt to askForSheet. The other two routine cards match no pattern.
 */
const figures: IChatStarterCard = {
  kind: 'routine',
  title: 'Board figures on the first of the month',
  subtitle: 'Added to the sheet that the board reads',
  prompt: 'On the first of every month, add the figures of the past month to the sheet that the board reads.',
};

/**
 * The Record type demands a list for each surface that IChatStarterSurface names. The planner
 * stands in two lists as the same object, so a change to it shows in both.
 */
export const starterCards: Record<IChatStarterSurface, IChatStarterCard[]> = {
  all: [tickets, reminders, planner],
  app: [planner, board, welcomeForm],
  routine: [summary, quietCustomers, figures],
};
