import { apiClient } from '@/api/api-client';
import { getSignature, type ISignatureVo } from '@/api/attachments/get-signature';
import { notify } from '@/api/attachments/notify';
import { UploadType } from '@/api/attachments/upload-type';
import { toHttpError } from '@/api/to-http-error';
import { getFileSize, sendFile } from '@/device/files/send-file';
import { contentOf } from '@/shell/http-client';
import { i18n } from '@/shell/i18n/i18n';
import { sessionSignal } from '@/shell/session/session-signal';

import type { PickedFile } from './pick-files';
import type { ChatFileRef } from '../marker/composer-token';

/** The full address of the storage, which may be another host or a path of the server. */
const uploadAddress = (url: string) =>
  url.startsWith('http') ? url : (apiClient.defaults.baseURL ?? '').replace(/\/api$/, '') + url;

/** Joins the headers. `Headers` ignores upper and lower case, so the signed content type replaces the client's own. */
function uploadHeaders(mimeType: string, signed: ISignatureVo['requestHeaders'] = {}): Headers {
  const headers = new Headers({ 'Content-Type': mimeType });
  for (const [name, value] of Object.entries(signed)) headers.set(name, String(value));
  return headers;
}

/** Puts a file into the server's storage, where a chat message can refer to it. */
export async function uploadChatFile(
  { uri, name, mimeType }: PickedFile,
  baseId: string,
  signal = sessionSignal(),
): Promise<ChatFileRef> {
  const contentLength = await getFileSize(uri);
  if (contentLength === undefined) throw new Error(i18n.t('preview.missing'));
  const signature = contentOf(
    await getSignature({ type: UploadType.ChatFile, contentType: mimeType, contentLength, baseId }),
  );

  const status = await sendFile(uri, {
    url: uploadAddress(signature.url),
    method: signature.uploadMethod || 'PUT',
    headers: uploadHeaders(mimeType, signature.requestHeaders),
    signal,
  }).catch((error) => {
    throw toHttpError(error);
  });
  if (status < 200 || status > 299) throw new Error(`upload failed: ${status}`);

  const stored = contentOf(await notify(signature.token, undefined, name));
  const { token, path, mimetype = mimeType, size = contentLength } = stored;
  return { name, token, mimetype, size, path };
}
