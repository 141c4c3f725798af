const kept = new Set<string>();

/** The browser keeps the file itself; the address leads to it for as long as the page is open. */
export async function saveDownload(response: Response, _name: string): Promise<string> {
  const uri = URL.createObjectURL(await response.blob());
  kept.add(uri);
  return uri;
}

export async function deleteDownloads() {
  kept.forEach((uri) => URL.revokeObjectURL(uri));
  kept.clear();
}
