const kept = new Set<string>();

/**
 * The browser keeps the file itself; the address leads to it for as long as the page is open. It belongs to the client's own
 * site, where a file that another server calls a page could do all that the user can: only the caller says what it is.
 */
export async function saveDownload(
  response: Response,
  _name: string,
  type = 'application/octet-stream',
): Promise<string> {
  const uri = URL.createObjectURL(new Blob([await response.blob()], { type }));
  kept.add(uri);
  return uri;
}

export async function deleteDownloads() {
  kept.forEach((uri) => URL.revokeObjectURL(uri));
  kept.clear();
}
