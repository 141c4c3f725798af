import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { SHARE_ID_HEADER } from './share-id-header';
import { UploadType } from './upload-type';

export const SIGNATURE_URL = '/attachments/signature';

export const signatureRoSchema = z.object({
  contentType: z.string().meta({ description: 'The MIME type of the file', example: 'image/png' }),
  contentLength: z.number().meta({ description: 'The size of the file in bytes' }),
  expiresIn: z.number().optional().meta({ description: 'How long the token stays valid, in seconds' }),
  type: z.enum(UploadType).meta({ description: 'What the file is uploaded for' }),
  baseId: z.string().optional().meta({ description: 'The project that the file belongs to' }),
});
export type ISignatureRo = z.infer<typeof signatureRoSchema>;

export const signatureVoSchema = z.object({
  url: z.string().meta({ description: "Where the bytes go: a whole address, or a path on the server's origin" }),
  uploadMethod: z.string().meta({ description: 'The HTTP method of the upload' }),
  token: z.string().meta({ description: 'Names the upload when it is notified' }),
  requestHeaders: z.record(z.string(), z.unknown()).meta({ description: 'Headers that the upload must carry' }),
});
export type ISignatureVo = z.infer<typeof signatureVoSchema>;

export const SignatureRoute = registerRoute({
  method: 'post',
  path: SIGNATURE_URL,
  description: 'Retrieve upload signature.',
  request: { body: jsonBody(signatureRoSchema) },
  responses: { 201: jsonResponse('Where and how to upload the file', signatureVoSchema) },
  tags: ['attachments'],
});

/** The first of three steps of an upload: send the file to the address in the signature, and then call `notify`. */
export const getSignature = async (body: ISignatureRo, shareId?: string) =>
  apiClient.post<ISignatureVo>(SIGNATURE_URL, body, { headers: { [SHARE_ID_HEADER]: shareId } });
