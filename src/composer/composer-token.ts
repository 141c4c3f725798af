import type { IconName } from '@/ui/icon-names';

/** An uploaded file of a chat. */
export interface ChatFileRef {
  name: string;
  token: string;
  mimetype: string;
  /** In bytes. */
  size: number;
  path: string;
}

/** A chip for a resource, an environment key or a skill. */
interface IMarkerToken {
  kind: 'marker';
  key: string;
  label: string;
  icon: IconName;
  emoji?: string;
  marker: string;
}

interface IAttachmentToken {
  kind: 'attachment';
  key: string;
  name: string;
  uri?: string;
  mimeType: string;
  status: 'uploading' | 'done' | 'failed';
  ref?: ChatFileRef;
  /** Only a chip that was read back from a message has it. */
  marker?: string;
}

/** One chip of the composer: plain data, kept with the draft. */
export type ComposerToken = IMarkerToken | IAttachmentToken;
