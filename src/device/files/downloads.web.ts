const kept = new Set<string>();

/**
 * Gives an address under which the browser keeps the file while the page is open. That address belongs to the client's own
 * site. A web page there could do all that the user can, so the type comes from the caller and never from the server.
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

/** Only a page on a phone hands over what it has made, and a browser needs no file to give it an address. */
export const saveContent = async (content: string) => `data:application/octet-stream;base64,${content}`;

export async function deleteDownloads() {
  kept.forEach((uri) => URL.revokeObjectURL(uri));
  kept.clear();
}
