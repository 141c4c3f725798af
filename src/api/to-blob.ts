/** A form would write the bytes of a file as text, as Node reads them. So they are put into a `Blob`. */
export const toBlob = <Given>(file: Given | Uint8Array): Given | Blob =>
  file instanceof Uint8Array ? new Blob([new Uint8Array(file)]) : file;
