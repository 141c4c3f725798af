import { visibleText } from '@/shell/visible-text';

import { asciiHost } from './markdown-parser';

/** Joiners that belong to a script or an emoji. In the name of a site they are one more way to write it. */
const JOINERS = /[\u200c\u200d\ufe0e\ufe0f]/g;

/** A browser takes the full stop of Chinese for a dot. Between its own letters it ends a sentence. */
const FULL_STOP = /(?<=[\w-])。(?=[\w-])/g;

/** "bank" and ".example" below it are read together, a sentence and the next one are not. */
const BREAK = /\s*\n\s*(?=\.)|(?<=\.)\n(?=\p{Ll})/gu;

/** Scheme, host, port and path. */
const ADDRESS =
  /(https?:\/*|www\.)?(\[[\da-f:.]+\]|[\p{L}\p{M}\p{N}_-]+(?:\.[\p{L}\p{M}\p{N}_-]+)*)(:\d{2,5}(?!\d))?(\/\S*)?/giu;

/** "report.pdf", "main.ts" and "user.name" name no site, though some countries have such an ending. */
const NO_SITE =
  /\.(?:pdf|doc[mx]?|xls[bmx]?|ppt[mx]?|od[pst]|pages|numbers|key|rtf|txt|md|tex|csv|tsv|jsonl?|ya?ml|toml|ini|env|xml|x?html?|s?css|less|[cm]?[jt]sx?|vue|py|ipynb|rb|rs|go|php|java|kt|gradle|swift|dart|cpp|lua|sql|sqlite|graphql|sh|bat|lock|log|conf|git|png|jpe?g|gif|webp|avif|svg|heic|tiff?|bmp|ico|psd|dwg|mp[34]|m4a|aac|ogg|flac|wav|mov|avi|mkv|wmv|webm|srt|vtt|zip|gz|tar|rar|7z|exe|apk|dmg|ics|vcf|eml|msg|epub|parquet|name)$/i;

const NUMBERS = /^(?:\d{1,3}\.){3}\d{1,3}$/;
/** Neither "e.g." nor "v2.0.1", and not a heading such as "3.Costs". */
const NAME = /^(?!\d{1,2}\.(?:\p{Lu}|\p{Lo}))[^.].*\.(?=[^\d.])[^._]{2,}$/u;
/** Code, as in "fs.readFile". */
const CODE = /[a-z]{2}[A-Z][a-z]/;

function isSite(scheme: string | undefined, host: string, port: string | undefined, path: string | undefined): boolean {
  if (scheme || NUMBERS.test(host)) return true;
  if (NO_SITE.test(host) && !path) return false;
  return (
    (NAME.test(host) && !CODE.test(host.slice(host.lastIndexOf('.')))) || (port !== undefined && /\p{L}/u.test(host))
  );
}

/**
 * The hosts that a reader sees in the words of a link, in the letters that a network knows. Whatever looks like one counts,
 * whether or not its ending exists today: a question too many is a press, and one too few may be a password.
 */
export const namedSites = (words: string): string[] =>
  [
    ...visibleText(words)
      .replace(JOINERS, '')
      .replace(BREAK, '')
      .normalize('NFKC')
      .replace(FULL_STOP, '.')
      .matchAll(ADDRESS),
  ]
    .filter(([, scheme, host, port, path]) => isSite(scheme, host, port, path))
    .map(([, , host, port = '']) => asciiHost(host.toLowerCase() + port));
