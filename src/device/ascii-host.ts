import MarkdownIt from 'markdown-it';

const HTTP = 'http://';
/** Whoever writes links has to know how a network spells a host. */
const links = new MarkdownIt();

/** A host in the letters that a network knows, as links have it. The phone's engine leaves "пример.рф" as it is. */
export const asciiHost = (host: string): string => links.normalizeLink(HTTP + host).slice(HTTP.length);
