import { withoutEndSlashes } from './site-path';

const withoutEnd = (text: string, end: string) => (text.endsWith(end) ? text.slice(0, -end.length).trimEnd() : text);

/**
 * The title that a page gives itself, without the names of the product and of the base, which stand elsewhere on the screen.
 */
export function pageTitle(title?: string, baseName?: string, product = 'Orvane'): string {
  const own = withoutEnd((title ?? '').trim(), ` - ${product}`);
  const short = baseName ? withoutEnd(own, `: ${baseName}`) : own;
  return short === product ? '' : short;
}

/** Whether the page `path` is the page `base` or a part of it. */
export function sameResource(base: string, path?: string): boolean {
  if (!path) return true;
  const [whole, part] = [base, path].map((one) => withoutEndSlashes(one.split('?')[0]));
  return part === whole || part.startsWith(`${whole}/`);
}
