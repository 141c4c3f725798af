import type { AppRecord } from '@/data/bases/app-query';

/** How the app differs from the published one. */
export interface PublishFacts {
  /** Missing while the app is not published. */
  publishedVersion?: number;
  unpublishedChangesReason?: AppRecord['unpublishedChangesReason'];
  /** The user has moved the switch for the branding, which the published app doesn't show yet. */
  badgeDirty?: boolean;
}

/** What a press on the button would do now, as the key of its text. Nothing when the published app is up to date. */
export function publishKind({ publishedVersion, unpublishedChangesReason, badgeDirty }: PublishFacts) {
  if (!publishedVersion) return 'publish';
  if (unpublishedChangesReason === 'code') return 'publishChanges';
  return unpublishedChangesReason === 'config' || badgeDirty ? 'redeploy' : undefined;
}

/** What the published app lacks, as the key of its text. */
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
