/** What a message may hold in braces, for the reader's client to fill in. */
export enum MessagePlaceholder {
  StartTime = 'startTime',
  EndTime = 'endTime',
  Duration = 'duration',
  Countdown = 'countdown',
  Link = 'link',
}

/** Before a date format: the start of the announcement, written that way. */
export const TIME_PLACEHOLDER_PREFIX = 'time:';

/** A new pattern each time: a global one remembers where it has stopped. */
export const messagePlaceholderPattern = () =>
  new RegExp(`{(${Object.values(MessagePlaceholder).join('|')}|${TIME_PLACEHOLDER_PREFIX}[^}]+)}`, 'g');

export const extractMessagePlaceholders = (message: string): string[] =>
  [...(message.match(messagePlaceholderPattern()) ?? [])].sort();
