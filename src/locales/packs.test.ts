import { en } from './en';
import { packs } from './packs';

type Texts = { readonly [key: string]: string | Texts };

/** Every text with its key; the forms of a count key stand under one key. */
function flatten(texts: Texts, path = ''): [key: string, text: string][] {
  return Object.entries(texts).flatMap(([name, value]) =>
    typeof value === 'string'
      ? [[(path + name).replace(/_(zero|one|two|few|many|other)$/, ''), value]]
      : flatten(value, `${path}${name}.`),
  );
}

const placeholders = (text: string) => text.match(/{{\w+}}/g)?.sort() ?? [];
const english = new Map(flatten(en));

const all = Object.entries({ en: async () => en, ...packs });

test.each(all)('%s: every text takes the values that the English one takes', async (_language, load) => {
  const faults = flatten(await load()).filter(([key, text]) => {
    const expected = placeholders(english.get(key) ?? '');
    return !text || placeholders(text).join() !== expected.join() || /[{}]/.test(text.replace(/{{\w+}}/g, ''));
  });
  expect(faults).toEqual([]);
});
