import { i18n } from './i18n/i18n';

/**
 * The forms of the few answers that every start draws. The server's schemas would take longer to load than the home to appear,
 * and hold more than a screen needs: here stands only what it could not be drawn without.
 */
type Form = (value: any) => boolean;

export const text: Form = (value) => typeof value === 'string';

export const listOf =
  (item: Form): Form =>
  (value) =>
    Array.isArray(value) && value.every(item);

export const having =
  (members: Record<string, Form>): Form =>
  (value) =>
    typeof value === 'object' && value !== null && Object.keys(members).every((name) => members[name](value[name]));

export const ifAny =
  (form: Form): Form =>
  (value) =>
    value === undefined || value === null || form(value);

/** A space, a base or a chat, as the lists need it. */
export const row = having({ id: text, name: ifAny(text) });

/** What a read gives. In another form it counts as failed: it would stop this start, and, once stored, every later one. */
export function answerIn<Data>(form: Form, { data }: { data: Data }): Data {
  if (form(data)) return data;
  throw new Error(i18n.t('common.error'));
}
