import type { IconName } from '@/ui/icons/icon-names';

/** How the server refers to an uploaded chat file. */
export interface ChatFileRef {
  name: string;
  token: string;
  mimetype: string;
  /** In bytes. */
  size: number;
  path: string;
}

/** A table, an app, a skill or another resource that the message refers to. */
export interface ComposerMarker {
  key: string;
  kind: 'marker';
  label: string;
  icon: IconName;
  emoji?: string;
  marker: string;
}

export interface ComposerAttachment {
  key: string;
  kind: 'attachment';
  name: string;
  /** The address of the file on this device. For a restored chip it is the address in the marker. */
  uri?: string;
  mimeType: string;
  status: 'uploading' | 'done' | 'failed';
  /** A picker has yet to give the files that will stand here. */
  isComing?: boolean;
  /** The upload had failed, and a message went without the file. */
  isLeftBehind?: boolean;
  /** Set once the upload has finished. */
  ref?: ChatFileRef;
  /** The marker that a restored chip was read from. */
  marker?: string;
}

/** One chip of the composer. */
export type ComposerToken = ComposerMarker | ComposerAttachment;

export const isUploading = (token: ComposerToken) => token.kind === 'attachment' && token.status === 'uploading';

export const isComing = (token: ComposerToken) => token.kind === 'attachment' && token.isComing === true;

/** A message goes without a file that the server does not have. */
export const isSendable = (token: ComposerToken) => token.kind === 'marker' || token.status === 'done';

export const isLeftBehind = (token: ComposerToken) =>
  token.kind === 'attachment' && token.status === 'failed' && token.isLeftBehind === true;

/** What a sheet hands to the composer to become a chip. */
export type ComposerPick =
  | { kind: 'table' | 'app' | 'workflow' | 'folder'; id: string; name: string; icon?: string }
  | { kind: 'view'; id: string; name: string; tableId: string; viewType: string }
  | { kind: 'env'; key: string }
  | { kind: 'skill'; slug: string; label: string };
