/*
 * Plays both the attachment API and the storage behind it, in memory. A client first asks for a
 * signature, which keeps the announced type and length under a new token, then sends the bytes to
 * the returned address, and then notifies the server, which answers with the size and the
 * addresses. The uploads map carries the state between these steps, and an entry without content
 * counts as not uploaded.
 */
import { Hono } from 'hono';

import { type ISignatureRo, SignatureRoute } from '@/api/attachments/get-signature';
import { NotifyRoute } from '@/api/attachments/notify';
import { READ_PATH } from '@/api/attachments/storage-url';
import { UploadType } from '@/api/attachments/upload-type';
import { chatResolveAttachmentsRoute } from '@/api/chat/resolve-attachments';
import { HttpErrorCode } from '@/core/http-error';
import { getRandomString } from '@/core/random';

import { atStart } from '../at-start';
import { ENDLESS_DRAWING, endlessDrawing, HOSTILE_PAGE, hostilePage } from '../chat/strangers';
import { habits } from '../habits';
import { answer, Refusal } from '../router';

const MAX_MEGABYTES = 50;
/** Makes a page that somebody has stored one without a site: it can do nothing as the user who opens it. */
export const ON_ITS_OWN = { 'Content-Security-Policy': 'sandbox' };

/**
 * Matches anywhere in the content type, so application/x-msdownload is refused too.
 */
const PROGRAM = /msdownload|android\.package|executable/;

interface Upload extends ISignatureRo {
  /**
   * Missing until the bytes arrive. An empty file still counts as uploaded, since an empty
   * ArrayBuffer is truthy.
   */
  content?: ArrayBuffer;
}

const uploads = new Map<string, Upload>();
atStart(() => {
  uploads.clear();
  const store = (token: string, contentType: string, text: string) => {
    const content = new TextEncoder().encode(text).buffer;
    uploads.set(token, { type: UploadType.ChatFile, contentType, contentLength: content.byteLength, content });
  };
  store(ENDLESS_DRAWING, 'image/svg+xml', endlessDrawing);
  store(HOSTILE_PAGE, 'text/html', hostilePage);
});

/** Where the stored files can be read, by token. */
export function fileAddresses(request: Request) {
  // With filesEndMs at 60000 the address carries the time one minute from now, in milliseconds,
  // which the read route compares with the clock.
  const end = habits.filesEndMs ? `?until=${Date.now() + habits.filesEndMs}` : '';
  return new Map(
    [...uploads.entries()].flatMap(([token, { content }]) =>
      content ? [[token, new URL(`${READ_PATH}/chat/${token}${end}`, request.url).href] as const] : [],
    ),
  );
}

export const uploadAnswers = [
  answer(SignatureRoute, ({ body }) => {
    // The limit is 50 * 1024 ** 2 = 52428800 bytes, and a file of exactly that size passes.
    // Checking the announced length is enough, because the upload route refuses bytes of another
    // length.
    if (body.contentLength > MAX_MEGABYTES * 1024 ** 2)
      throw new Refusal(HttpErrorCode.PAYLOAD_TOO_LARGE, `Files may have up to ${MAX_MEGABYTES} MB`);
    if (PROGRAM.test(body.contentType)) throw new Refusal(HttpErrorCode.VALIDATION_ERROR, 'Programs are not allowed');
    const token = getRandomString(24);
    uploads.set(token, body);
    const requestHeaders = { 'Content-Type': body.contentType };
    return { url: `/api/attachments/upload/${token}`, uploadMethod: 'PUT', token, requestHeaders };
  }),

  answer(NotifyRoute, ({ params: { token }, context }) => {
    const { content, contentType: mimetype } = uploads.get(token) ?? {};
    if (!content || !mimetype) throw new Refusal(HttpErrorCode.NOT_FOUND, 'Nothing was uploaded');
    const path = `chat/${token}`;
    const url = `${READ_PATH}/${path}`;
    const presignedUrl = new URL(url, context.req.url).href;
    return { token, size: content.byteLength, url, path, mimetype, presignedUrl };
  }),

  answer(chatResolveAttachmentsRoute, ({ body, context }) => ({
    success: true,
    attachments: [...fileAddresses(context.req.raw)]
      .filter(([token]) => body.tokens.includes(token))
      .map(([token, url]) => ({ token, url })),
  })),
];

/** Takes exactly the file that was signed, as storages do, and hands it out again. */
export const fileStorage = new Hono()
  .on(['PUT', 'POST'], '/api/attachments/upload/:token', async (context) => {
    const upload = uploads.get(context.req.param('token'));
    const content = await context.req.arrayBuffer();
    // An unknown token fails here as well, as undefined equals no byte length. The type must match
    // exactly, so the client has to send the Content-Type from requestHeaders unchanged.
    const isSigned =
      upload?.contentLength === content.byteLength && upload.contentType === context.req.header('Content-Type');
    if (!isSigned) return context.text('This is not the upload that was signed', 403);
    upload.content = content;
    return context.body(null, 201);
  })
  .get(`${READ_PATH}/chat/:token`, (context) => {
    const { content, contentType } = uploads.get(context.req.param('token')) ?? {};
    if (!content || !contentType) return context.notFound();
    // An address without an end falls back to Infinity, which is never in the past.
    if (Number(context.req.query('until') ?? Infinity) < Date.now()) return context.text('This address has ended', 403);
    return context.body(content, 200, { 'Content-Type': contentType, ...ON_ITS_OWN });
  });
