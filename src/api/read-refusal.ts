import type { AxiosError } from 'axios';

const FILE_TYPES = ['blob', 'arraybuffer', 'text'];

/**
 * When a download is refused, the message of the server comes in the form of a file. This puts the text in its place,
 * so that the error can show the message.
 */
export async function readRefusal({ config, response }: Partial<AxiosError>): Promise<void> {
  if (!response?.data || !FILE_TYPES.includes(config?.responseType ?? '')) return;
  const text = await new Response(response.data as BodyInit).text();
  try {
    response.data = JSON.parse(text);
  } catch {
    response.data = text;
  }
}
