/** What a form can send as a file: it would take the bytes that Node has read for a text. */
export const toBlob = <Given>(file: Given | Uint8Array): Given | Blob =>
  file instanceof Uint8Array ? new Blob([new Uint8Array(file)]) : file;
