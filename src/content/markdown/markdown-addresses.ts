import type { MarkdownIt } from 'markdown-it';

/** Chinese and Japanese put no blank behind an address, but a "，" or "。" of their own. */
const LIKE_BLANKS = '、。〈-】〔-〟！-／：-＠［-｀｛-･…';

/**
 * So many names between dots, or letters in brackets, are read as one address. Without a limit, the library would read to the
 * end of the text from each address.
 */
const MAX_REPEATED = 100;
const REPEATED = /(?<=\)\\?\.\))[*+]/g;

/** Finds the web and mail addresses in a text, in a time that grows no faster than the text. */
export function markdownAddresses({ linkify }: MarkdownIt) {
  linkify.onCompile = () => {
    const sources = linkify.re as Record<string, unknown>;
    const blanks = String(sources.src_Z);
    for (const [name, source] of Object.entries(sources)) {
      if (typeof source !== 'string') continue;
      sources[name] = source
        .replaceAll(blanks, blanks.replace('[', `[${LIKE_BLANKS}`))
        .replace(REPEATED, (mark) => `{${mark === '*' ? 0 : 1},${MAX_REPEATED}}`);
    }
  };
  // "//" begins a comment more often than an address, and by itself leads nowhere.
  linkify.add('//', null);

  // An address may contain thousands of others. Those are skipped, or each would be read to its end again.
  let end = 0;
  const testAddress = linkify.testSchemaAt.bind(linkify);
  linkify.testSchemaAt = (text, schema, start) => {
    const length = start < end ? 0 : testAddress(text, schema, start);
    if (length) end = start + length;
    return length;
  };
  const findFirst = linkify.matchAtStart.bind(linkify);
  linkify.matchAtStart = (text) => {
    end = 0;
    return findFirst(text);
  };
  const findAll = linkify.match.bind(linkify);
  linkify.match = (text) => {
    end = 0;
    // "report.md" names a file, though .md is also a country's domain.
    return (findAll(text) ?? []).filter((link) => link.schema || !/^[^/]+\.(md|py|rs|sh)$/i.test(link.text));
  };
  // To look whether the text has an address takes as long as to find all, so the library always gets a yes here.
  linkify.test = () => true;
}
