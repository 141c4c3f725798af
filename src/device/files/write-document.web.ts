// A browser has no such folder.
export const writeDocument = (_name: string, _text: string) => {};
