import type { PickedPicture } from './picked-files';

/** The browser hands out the user's own files. */
export const toSentPicture = async (picture: PickedPicture, _quality: number) => picture;

export function deleteOldPickedFiles() {}

export function deletePickedFiles() {}

export const findPicture = (_since: number): string | undefined => undefined;
