/** The browser hands out the user's own files. */
export function deletePickedFiles() {}
