import type { PickedPicture } from './picked-files';

/** The browser hands out the user's own files. */
export const toSentPicture = async (picture: PickedPicture, _quality: number) => picture;

export const isElsewhere = (_uri: string) => false;

export const copyDocument = async (uri: string, _isWanted: () => boolean) => uri;

export const keepPhoto = (uri: string) => uri;

/** Only the page in which a file was picked can read it. */
export const outlastsStart = false;

export function deletePickedFiles(_drafts: string | null, _before?: number) {}

export const findPicture = (_since: number): string | undefined => undefined;
