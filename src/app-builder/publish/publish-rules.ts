import type { AppRecord } from '@/data/bases/app-query';

/** How the app stands to its public site. */
export interface PublishFacts {
  /** Nothing as long as the app is not published. */
  publishedVersion?: number;
  unpublishedChangesReason?: AppRecord['unpublishedChangesReason'];
  /** The user has moved the switch for the branding, and the site does not show that yet. */
  badgeDirty?: boolean;
}

/** What publishing would be now; nothing when the site is up to date. */
export function publishKind({ publishedVersion, unpublishedChangesReason, badgeDirty }: PublishFacts) {
  if (!publishedVersion) return 'publish';
  if (unpublishedChangesReason === 'code') return 'publishChanges';
  return unpublishedChangesReason === 'config' || badgeDirty ? 'redeploy' : undefined;
}

/** What the public site lags behind with, as the name of its text. */
export function outdatedHint({ publishedVersion, unpublishedChangesReason, badgeDirty }: PublishFacts) {
  if (!publishedVersion) return undefined;
  if (unpublishedChangesReason === 'config') return 'outdatedConfig';
  if (unpublishedChangesReason === 'code') return 'outdatedVersion';
  return badgeDirty ? 'outdatedBranding' : undefined;
}

interface ButtonFacts {
  canUpdate: boolean;
  hasVersion: boolean;
  deploying: boolean;
}

export function publishButtonState({ canUpdate, hasVersion, deploying }: ButtonFacts) {
  if (!canUpdate) return 'hidden';
  if (deploying) return 'busy';
  return hasVersion ? 'ready' : 'disabled';
}
