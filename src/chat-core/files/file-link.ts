/** Whether a link names its scheme, as in "https:" or "sandbox:". */
export const hasScheme = (link: string) => /^[a-z][a-z\d+.-]*:/i.test(link);

/** The path of a link without its query and fragment, unescaped unless its escapes are broken. */
export function pathOfLink(link: string): string {
  const [path] = link.split(/[?#]/, 1);
  try {
    return decodeURIComponent(path);
  } catch {
    return path;
  }
}
