import { writeBlock } from '../agent-text';
import { formatAttachmentSize, parseAttachmentSize } from './attachment-size';
import { findMarkers, type IMarker, readMarkerEntries, replaceMarkers, writeMarker } from './marker';
import { decodeMarkerPath, encodeMarkerPath, encodeMarkerUrl, unescapeMarkerName } from './marker-escapes';

interface IAttachment {
  name?: string;
  token?: string;
  mimetype?: string;
  size?: number;
  path?: string;
  sandboxPath?: string;
}

export const attachmentsToInlineText = (attachments: IAttachment[]) =>
  attachments
    .map(({ name = 'file', token, mimetype, size, path, sandboxPath }) =>
      writeMarker('att', name, [
        token && `token:${token}`,
        mimetype && `type:${mimetype}`,
        size && `size:${size}`,
        path && `path:${encodeMarkerPath(path)}`,
        sandboxPath && `sandboxPath:${encodeMarkerPath(sandboxPath)}`,
      ]),
    )
    .join(' ');

/** Writes a list of the files that come with a message, for the agent. */
export function buildAttachmentHints(attachments: IAttachment[], mode: 'remote' | 'sandbox' = 'remote'): string {
  if (!attachments.length) return '';
  const hints = attachments.map(({ name, token, mimetype, size }) =>
    [
      `- name=${name || 'file'}`,
      `type=${mimetype || 'unknown'}`,
      size && `size=${formatAttachmentSize(size)}`,
      mode === 'sandbox' && `sandboxPath=uploads/${name || token}`,
    ]
      .filter(Boolean)
      .join('; '),
  );
  return writeBlock('[Attachments]', hints);
}

const replaceAttachmentMarkers = (text: string, write: (marker: IMarker) => string) =>
  replaceMarkers(text, write, ['att']);

/** Adds a download address to the marker of each attachment whose token is in `urls`. */
export function injectAttachmentUrlsIntoText(
  text: string,
  urls: ReadonlyMap<string, string> | Record<string, string>,
): string {
  const urlByToken = new Map(urls instanceof Map ? urls : Object.entries(urls));
  return replaceAttachmentMarkers(text, ({ value, entries }) => {
    const [, token] = /(?:^|;)token:([^;]*)/.exec(entries) ?? [];
    const url = token && urlByToken.get(token);
    return url ? `${value.slice(0, -1)};url:${encodeMarkerUrl(url)})` : value;
  });
}

export const stripAttachmentUrlsFromText = (text: string) =>
  replaceAttachmentMarkers(text, ({ name, entries }) => {
    const kept = entries.split(';').filter((entry) => !entry.startsWith('url:'));
    return `@att[${name}](${kept.join(';')})`;
  });

/** The attachments for which the text has markers. */
export const extractAttachmentMarkersFromText = (text: string) =>
  [...findMarkers(text, ['att'])]
    .map(({ name, entries }) => ({ name: unescapeMarkerName(name), meta: readMarkerEntries(entries) }))
    .filter(({ meta }) => meta.token || meta.path || meta.sandboxPath)
    .map(({ name, meta }) => ({
      token: meta.token ?? '',
      name,
      mimetype: meta.type ?? 'application/octet-stream',
      sizeBytes: parseAttachmentSize(meta.size),
      path: decodeMarkerPath(meta.path ?? ''),
      sandboxPath: decodeMarkerPath(meta.sandboxPath ?? ''),
    }));
