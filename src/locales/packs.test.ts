import { en } from './en';
import { packs } from './packs';

type Texts = { readonly [key: string]: string | Texts };

/** Every text with its key. */
function flatten(texts: Texts, path = ''): [key: string, text: string][] {
  return Object.entries(texts).flatMap(([name, value]) =>
    typeof value === 'string' ? [[path + name, value]] : flatten(value, `${path}${name}.`),
  );
}

/** The key that all forms of a count key share. */
const shared = (key: string) => key.replace(/_(zero|one|two|few|many|other)$/, '');
const placeholders = (text: string) => text.match(/{{\w+}}/g)?.sort() ?? [];
const english = new Map(flatten(en).map(([key, text]) => [shared(key), text]));
/** Arabic says these counts in words. */
const inWords = (language: string, key: string) => language === 'ar' && /_(zero|one|two)$/.test(key);

const all = Object.entries({ en: async () => en, ...packs });

test.each(all)('%s: every text takes the values that the English one takes', async (language, load) => {
  const faults = flatten(await load()).filter(([key, text]) => {
    const expected = inWords(language, key) ? [] : placeholders(english.get(shared(key)) ?? '');
    return !text || placeholders(text).join() !== expected.join() || /[{}]/.test(text.replace(/{{\w+}}/g, ''));
  });
  expect(faults).toEqual([]);
});
