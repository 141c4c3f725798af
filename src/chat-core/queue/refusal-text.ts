import { filledText, isRecord, tryParseJSON, type JsonRecord } from '../messages/json';

type Translate = (key: string, context?: JsonRecord) => string;

const memberOf = (value: unknown, key: string): unknown => (isRecord(value) ? value[key] : undefined);

const localizationOf = (refusal: unknown) => memberOf(memberOf(refusal, 'data'), 'localization');

/** Says why the server did not take a message into the queue. */
export function queueRejectionMessage(error: unknown, fallback: string, translate?: Translate): string {
  const refusal = memberOf(memberOf(error, 'response'), 'data');
  const localization = localizationOf(refusal);
  const key = filledText(memberOf(localization, 'i18nKey'));
  if (translate && key) return translate(key, memberOf(localization, 'context') as JsonRecord | undefined);
  return filledText(memberOf(refusal, 'message')) ?? fallback;
}

/** Says the same for an error whose message holds the server's refusal as JSON text. */
export function doorErrorMessage(error: unknown, queueFullText: string): string {
  const message = error instanceof Error ? error.message : String(error);
  const refusal = tryParseJSON(message);
  if (memberOf(localizationOf(refusal), 'i18nKey') === 'httpErrors.chat.sendQueueLimit') return queueFullText;
  return filledText(refusal?.message) ?? message;
}
