import MarkdownIt from 'markdown-it';

const HTTP = 'http://';
/** Whoever writes links has to know how a network spells a host. */
const links = new MarkdownIt();

/**
 * A host in the letters that a network knows, as links have it. The phone's engine leaves "пример.рф" as it is, and wide or
 * unseen letters too, which the network takes for plain ones and for none.
 */
export const asciiHost = (host: string): string => {
  const plain = host.normalize('NFKC').replace(/\p{Default_Ignorable_Code_Point}/gu, '');
  return links.normalizeLink(HTTP + plain.toLowerCase()).slice(HTTP.length);
};
