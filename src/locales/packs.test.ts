import { en } from './en';
import { packs } from './packs';

type Texts = { readonly [key: string]: string | Texts };

/** All texts with their keys. */
function flatten(texts: Texts, path = ''): [key: string, text: string][] {
  return Object.entries(texts).flatMap(([name, value]) =>
    typeof value === 'string' ? [[path + name, value]] : flatten(value, `${path}${name}.`),
  );
}

/** The key without the ending that depends on a number. */
const shared = (key: string) => key.replace(/_(zero|one|two|few|many|other)$/, '');
const placeholders = (text: string) => text.match(/{{\w+}}/g)?.sort() ?? [];
const english = new Map(flatten(en).map(([key, text]) => [shared(key), text]));
/** For these numbers, Arabic uses a word of its own, so the text contains no number. */
const inWords = (language: string, key: string) => language === 'ar' && /_(zero|one|two)$/.test(key);

const all = Object.entries({ en: async () => en, ...packs });

test.each(all)('%s: every text takes the values that the English one takes', async (language, load) => {
  const faults = flatten(await load()).filter(([key, text]) => {
    const expected = inWords(language, key) ? [] : placeholders(english.get(shared(key)) ?? '');
    return !text || placeholders(text).join() !== expected.join() || /[{}]/.test(text.replace(/{{\w+}}/g, ''));
  });
  expect(faults).toEqual([]);
});
