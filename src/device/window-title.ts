/** Shows the name of the page in the title of the browser's window. On a phone there is no such title. */
export const useWindowTitle = (_page: string) => {};
