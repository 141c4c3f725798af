import { i18n } from './i18n/i18n';

/**
 * Checks the few answers that every start draws. The server's own schemas take longer to load than the home takes to appear,
 * and they require more than a screen needs. These forms only require what a screen can't be drawn without.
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

/** The members of a space, a base or a chat that the lists need. */
export const row = having({ id: text, name: ifAny(text) });

/**
 * Gives the data of an answer if they have the right form, and fails otherwise. Data in another form would stop this start,
 * and every later one, since they are stored.
 */
export function answerIn<Data>(form: Form, { data }: { data: Data }): Data {
  if (form(data)) return data;
  throw new Error(i18n.t('common.error'));
}
