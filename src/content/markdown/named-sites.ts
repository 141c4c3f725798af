import { parseUrl } from '@/shell/server-url';
import { visibleText } from '@/shell/visible-text';

/** What gives a letter another form, or joins two. In the name of a site it is one more way to write the same. */
const JOINERS = /[\u200c\u200d\u180b-\u180f\ufe00-\ufe0f\u{e0100}-\u{e01ef}]/gu;

/** Blanks so thin that the words on both sides read as one. */
const THIN_BLANKS = /[\u2006\u2008-\u200a\u202f\u205f]/g;

/** A browser takes the full stop of Chinese for a dot. Between its own letters it ends a sentence. */
const FULL_STOP = /(?<=[\w-])。(?=[\w-])/g;

/** Letters and digits of other scripts that look like a dot. */
const LIKE_DOTS = /(?<=[\p{L}\p{N}])[\u0660\u06f0\u0701\u0702\ua4f8\ua60e\u{10a50}\u{1d16d}](?=[\p{L}\d])/gu;

/** "bank" and ".example" below it are read together, a sentence and the next one are not. */
const BREAK = /\s*\n\s*(?=\.)|(?<=\.)\n(?=\p{Ll})/gu;

/** Scheme, host, port and path. */
const ADDRESS =
  /(https?:\/*|www\.)?(\[[\da-f:.]+\]|[\p{L}\p{M}\p{N}_-]+(?:\.[\p{L}\p{M}\p{N}_-]+)*)(:\d{2,5}(?!\d))?(\/\S*)?/giu;

/** "report.pdf", "main.ts" and "user.id" name no site, though some countries have such an ending. */
const NO_SITE =
  /\.(?:pdf|doc[mx]?|xls[bmx]?|ppt[mx]?|od[pst]|pages|numbers|key|rtf|txt|md|tex|csv|tsv|jsonl?|ya?ml|toml|ini|env|xml|x?html?|s?css|less|[cm]?[jt]sx?|vue|py|ipynb|rb|rs|go|php|java|kt|gradle|swift|dart|cpp|lua|sql|sqlite|graphql|sh|bat|lock|log|conf|git|png|jpe?g|gif|webp|avif|svg|heic|tiff?|bmp|ico|psd|dwg|mp[34]|m4a|aac|ogg|flac|wav|mov|avi|mkv|wmv|webm|srt|vtt|zip|gz|tar|rar|7z|exe|apk|dmg|ics|vcf|eml|msg|epub|parquet|name)$|^[^.]+\.id$/i;

/** The endings of countries and those that many sites have. With any other, as in "np.array", the words are no site. */
const ENDINGS = new Set(
  `ac ad ae af ag ai al am ao aq ar as at au aw ax az ba bb bd be bf bg bh bi bj bm bn bo br bs bt bw by bz ca cc cd cf cg
  ch ci ck cl cm cn co cr cu cv cw cx cy cz de dj dk dm do dz ec ee eg er es et eu fi fj fk fm fo fr ga gd ge gf gg gh gi gl
  gm gn gp gq gr gs gt gu gw gy hk hm hn hr ht hu id ie il im in io iq ir is it je jm jo jp ke kg kh ki km kn kp kr kw ky kz
  la lb lc li lk lr ls lt lu lv ly ma mc md me mg mh mk ml mm mn mo mp mq mr ms mt mu mv mw mx my mz na nc ne nf ng ni nl no
  np nr nu nz om pa pe pf pg ph pk pl pm pn pr ps pt pw py qa re ro rs ru rw sa sb sc sd se sg sh si sk sl sm sn so sr ss st
  su sv sx sy sz tc td tf tg th tj tk tl tm tn to tr tt tv tw tz ua ug uk us uy uz va vc ve vg vi vn vu wf ws ye yt za zm zw
  бг бел ею қаз мкд мон рф срб укр ελ ευ հայ გე ישראל الاردن الجزائر السعودية العراق المغرب امارات ایران تونس قطر مصر
  भारत ভারত বাংলা ไทย 中国 中國 台湾 台灣 新加坡 香港 한국
  app bank biz blog cloud club com dev edu example gov icu info live mil mobi net online org pro shop site tech top vip xyz`.split(
    /\s+/,
  ),
);

/** Greek and Cyrillic letters, and a digit, each before the Latin letter that it looks like. */
const LOOKS = new Map(
  'αa аa βb вb сc ԁd εe еe һh нh ηn пn ιi іi јj κk кk ӏl мm οo оo 0o ρp рp ԛq гr ѕs τt тt υu νv ԝw χx хx γy уy'
    .split(' ')
    .map(([like, letter]) => [like, letter]),
);
/** Letters that hardly anybody writes, and that look like Latin ones. */
const RARE = /[\u0250-\u02af\u13a0-\u13f5\u1d00-\u1dbf\ua4d0-\ua4ff\ua720-\ua7ff]/;

/** Goes by what a reader sees: "bank.сом" in Cyrillic letters has the ending of "bank.com". */
function hasKnownEnding(host: string): boolean {
  const ending = host.slice(host.lastIndexOf('.') + 1).toLowerCase();
  const plain = ending.normalize('NFD').replace(/\p{M}/gu, '');
  const seen = Array.from(plain, (letter) => LOOKS.get(letter) ?? letter).join('');
  return ENDINGS.has(ending) || ENDINGS.has(seen) || RARE.test(ending);
}

const NUMBERS = /^(?:\d{1,3}\.){3}\d{1,3}$/;
/** Neither "e.g." nor "v2.0.1", and not a heading such as "3.Costs". */
const NAME = /^(?!\d{1,2}\.(?:\p{Lu}|\p{Lo}))[^.].*\.(?=[^\d.])[^._]{2,}$/u;

function isSite(scheme: string | undefined, host: string, port: string | undefined, path: string | undefined): boolean {
  if (scheme || NUMBERS.test(host)) return true;
  // A name of the local network has no ending. Only its port, or what stands before and behind it, tells it from a word.
  if (!host.includes('.') && /\p{L}/u.test(host)) return port !== undefined;
  return NAME.test(host) && (path !== undefined || (!NO_SITE.test(host) && hasKnownEnding(host)));
}

/** A text as it is read, in plain letters. */
const readable = (text: string) =>
  visibleText(text)
    .replace(JOINERS, '')
    .replace(THIN_BLANKS, '')
    .replace(BREAK, '')
    .normalize('NFKC')
    .replace(FULL_STOP, '.')
    .replace(LIKE_DOTS, '.');

const sitesIn = (text: string) =>
  [...text.matchAll(ADDRESS)]
    .filter(([, scheme, host, port, path]) => isSite(scheme, host, port, path))
    .map(([, , host, port = '']) => parseUrl(`http://${host}${port}`)?.host ?? host);

/** What can't stand in an address, and where Chinese or Hebrew meet Latin letters: they need no blank there. */
const EDGE = /(?!:\/\/)[^\p{L}\p{M}\p{N}_./-]|(?<=\p{Lo}-?)(?=[\p{Lu}\p{Ll}])|(?<=[\p{Lu}\p{Ll}])(?=-?\p{Lo})/u;
const FOOTNOTE = /^\d{1,3}$/;

/** The words of a link with the letters that touch them. "mybank" and ".com" side by side are read as one. */
function withTouching(before: string, words: string, after: string): string {
  const line = readable(before + words + after);
  const start = readable(before).length;
  const end = line.length - readable(after).length;
  const link = line.slice(start, end);
  // Cut with one letter of the link on either side, which may be what makes the edge.
  const wordsBefore = line.slice(0, start + 1).split(EDGE);
  const wordsAfter = line.slice(end - 1).split(EDGE);
  const head = wordsBefore.at(-1)!.slice(0, -1);
  const tail = wordsAfter[0].slice(1);
  // With its scheme, "https://bank.example-Page" would count as a whole.
  const address = link.replace(/^(?:https?:\/*)?(?:www\.)?/i, '');
  // What stands before such an address, or before a footnote, is no part of it.
  const isBeginning = address !== link || FOOTNOTE.test(link);
  return (isBeginning ? '' : head) + address + tail;
}

/**
 * The hosts that a reader sees in the words of a link, in the letters that a network knows. With a scheme, "www." or a path any
 * name counts. Of the others, those count that end like a site: whoever is asked about each field and each line of code soon
 * agrees without reading. What stands before and behind the link in its line counts as far as it touches the link.
 */
export const namedSites = (words: string, before = '', after = ''): string[] => [
  ...sitesIn(readable(words)),
  ...(before || after ? sitesIn(withTouching(before, words, after)) : []),
];
