/** The placeholders that a message can have in braces. The reader's client replaces them. */
export enum MessagePlaceholder {
  StartTime = 'startTime',
  EndTime = 'endTime',
  Duration = 'duration',
  Countdown = 'countdown',
  Link = 'link',
}

/** Begins a placeholder with a date format, in which the start of the announcement is written. */
export const TIME_PLACEHOLDER_PREFIX = 'time:';

/** Makes a new pattern for each use, because a global pattern remembers where its last search ended. */
export const messagePlaceholderPattern = () =>
  new RegExp(`{(${Object.values(MessagePlaceholder).join('|')}|${TIME_PLACEHOLDER_PREFIX}[^}]+)}`, 'g');

export const extractMessagePlaceholders = (message: string): string[] =>
  [...(message.match(messagePlaceholderPattern()) ?? [])].sort();
