import { File } from 'expo-file-system';

export interface IFileRequest {
  url: string;
  method: string;
  headers: Headers;
}

/** The size of a local file in bytes. */
export const getFileSize = async (uri: string): Promise<number> => new File(uri).size;

/** Makes a local file the body of a request, with the cookies held for its address, and gives the answer's status. */
export const sendFile = (uri: string, { url, method, headers }: IFileRequest) =>
  new Promise<number>((resolve, reject) => {
    const request = new XMLHttpRequest();
    request.open(method, url);
    request.withCredentials = true;
    headers.forEach((value, name) => request.setRequestHeader(name, value));
    request.onload = () => resolve(request.status);
    request.onerror = () => reject(new TypeError('Network request failed'));
    // The system reads the file itself while it sends: `fetch` would first take a whole film into memory.
    request.send({ uri } as never);
  });
