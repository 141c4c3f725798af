import type { AxiosError } from 'axios';

const FILE_TYPES = ['blob', 'arraybuffer', 'text'];

/** A refused download brings the server's words as a file. Puts the text in its place, so that the error can tell it. */
export async function readRefusal({ config, response }: Partial<AxiosError>): Promise<void> {
  if (!response?.data || !FILE_TYPES.includes(config?.responseType ?? '')) return;
  const text = await new Response(response.data as BodyInit).text();
  try {
    response.data = JSON.parse(text);
  } catch {
    response.data = text;
  }
}
