import { withoutEndSlashes } from './site-path';

const withoutEnd = (text: string, end: string) => (text.endsWith(end) ? text.slice(0, -end.length).trimEnd() : text);

/** What a page calls itself, without what stands elsewhere on the screen. */
export function pageTitle(title?: string, baseName?: string, product = 'Orvane'): string {
  const own = withoutEnd((title ?? '').trim(), ` - ${product}`);
  const short = baseName ? withoutEnd(own, `: ${baseName}`) : own;
  return short === product ? '' : short;
}

/** Whether a page is part of another one. */
export function sameResource(base: string, path?: string): boolean {
  if (!path) return true;
  const [whole, part] = [base, path].map((one) => withoutEndSlashes(one.split('?')[0]));
  return part === whole || part.startsWith(`${whole}/`);
}
