import { Hono } from 'hono';
import { getMimeType } from 'hono/utils/mime';
import { readFileSync } from 'node:fs';

import { getChatSandboxFileGrantRoute } from '@/api/chat/get-chat-sandbox-file-grant';
import { getChatSandboxStorageUsageRoute } from '@/api/chat/get-chat-sandbox-storage-usage';
import { getRandomString } from '@/core/random';

import { answer } from '../router';
import { findChat } from './chats';
import { atStart } from '../at-start';
import { hostilePage } from './strangers';
import { ON_ITS_OWN } from '../attachments/uploads';

const WORKSPACE = '/home/agent/workspace';
export const UPLOADS = `${WORKSPACE}/uploads`;
export const OUTPUTS = `${WORKSPACE}/outputs`;

const GRANT_MS = 10 * 60_000;
const STORAGE_BYTES = 1024 ** 3;
/** How many files of a folder are listed at most. */
const MAX_LISTED = 200;

interface SandboxFile {
  content: Buffer<ArrayBuffer>;
  modifiedTime: number;
}

type Files = Map<string, SandboxFile>;

const sandboxes = new Map<string, Files>();
const grants = new Map<string, { chatId: string; expiresAt: number }>();
atStart(() => {
  sandboxes.clear();
  grants.clear();
});

function filesOf(chatId: string): Files {
  const known = sandboxes.get(chatId);
  if (known) return known;
  const modifiedTime = Math.floor(Date.now() / 1000);
  const files: Files = new Map(
    Object.entries({
      [`${UPLOADS}/orders.csv`]: Buffer.from('customer,total\nAda,120\n佐藤,80\n'),
      [`${OUTPUTS}/report.md`]: Buffer.from('# Visits\n\n| Day | Customer |\n| --- | --- |\n| Monday | Ada |\n'),
      [`${OUTPUTS}/poster.png`]: Buffer.from(readFileSync('assets/images/icon.png')),
      ...Object.fromEntries(
        Array.from({ length: MAX_LISTED + 50 }, (_, index) => [
          `${WORKSPACE}/cache/pages/page-${String(index + 1).padStart(3, '0')}.html`,
          Buffer.from(`<p>Read by the agent</p>${hostilePage}`),
        ]),
      ),
    }).map(([path, content]) => [path, { content, modifiedTime }]),
  );
  sandboxes.set(chatId, files);
  return files;
}

const sizeOf = (files: Files, directory: string) =>
  [...files].reduce((sum, [path, { content }]) => sum + (path.startsWith(`${directory}/`) ? content.length : 0), 0);

function list(files: Files, directory: string) {
  const entries = new Map<string, object>();
  for (const [path, { content, modifiedTime }] of files) {
    if (!path.startsWith(`${directory}/`)) continue;
    const [name, ...rest] = path.slice(directory.length + 1).split('/');
    const entry = `${directory}/${name}`;
    const size = rest.length ? sizeOf(files, entry) : content.length;
    entries.set(name, { name, path: entry, type: rest.length ? 'dir' : 'file', size, modifiedTime });
  }
  const shown = [...entries.values()].slice(0, MAX_LISTED);
  return { entries: shown, truncated: shown.length < entries.size, totalCount: entries.size };
}

export const sandboxAnswers = [
  answer(getChatSandboxFileGrantRoute, (call) => {
    const { id: chatId } = findChat(call);
    const token = getRandomString(32);
    const expiresAt = Date.now() + GRANT_MS;
    grants.set(token, { chatId, expiresAt });
    const baseUrl = `${new URL(call.context.req.url).origin}/sandbox`;
    return call.context.json({ baseUrl, token, expiresAt, uploadsDir: UPLOADS });
  }),

  answer(getChatSandboxStorageUsageRoute, (call) => {
    const files = filesOf(findChat(call).id);
    const [uploadsSize, outputsSize] = [sizeOf(files, UPLOADS), sizeOf(files, OUTPUTS)];
    const storageUsedBytes = uploadsSize + outputsSize;
    return call.context.json({ storageUsedBytes, storageMaxBytes: STORAGE_BYTES, uploadsSize, outputsSize });
  }),
];

/** The file service of the sandboxes. A token opens the files of one chat. */
export const sandboxFiles = new Hono<{ Variables: { files: Files } }>()
  .use('/sandbox/*', async (context, next) => {
    const token = context.req.query('token') ?? context.req.header('Authorization')?.replace('Bearer ', '');
    const grant = grants.get(token ?? '');
    if (!grant || grant.expiresAt < Date.now()) return context.text('The grant has ended', 401);
    context.set('files', filesOf(grant.chatId));
    return next();
  })
  .get('/sandbox/v1/files', (context) =>
    context.json(list(context.get('files'), context.req.query('path')?.replace(/\/$/, '') || WORKSPACE)),
  )
  .delete('/sandbox/v1/files', async (context) => {
    const files = context.get('files');
    const { paths } = await context.req.json<{ paths: string[] }>();
    const isMeant = (file: string) => paths.some((path) => file === path || file.startsWith(`${path}/`));
    for (const file of [...files.keys()].filter(isMeant)) files.delete(file);
    return context.body(null, 204);
  })
  .get('/sandbox/v1/files/:kind{content|thumbnail}', (context) => {
    const path = context.req.query('path') ?? '';
    const file = context.get('files').get(path);
    if (!file) return context.text('No such file', 404);
    const isShown = context.req.param('kind') === 'thumbnail' || context.req.query('inline');
    context.header('Content-Type', getMimeType(path) ?? 'application/octet-stream');
    const name = encodeURIComponent(path.split('/').at(-1)!);
    context.header('Content-Disposition', `${isShown ? 'inline' : 'attachment'}; filename*=UTF-8''${name}`);
    return context.body(file.content, 200, ON_ITS_OWN);
  });
