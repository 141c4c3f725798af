/** The browser hands out the user's own files. */
export function deletePickedFiles() {}

export const findPicture = (_since: number): string | undefined => undefined;
