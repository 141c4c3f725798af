/*
 * What each window of a browser keeps in the start store for itself, in an entry of the same family. An app has only one window,
 * and the same entry at each start.
 */
import { startStore } from './key-value-store';

/** Gives the name of this window's entry. The functions are called when the window closes, and when another one has cleared all. */
export const openEntry = (family: string, _onClose: () => void, _onCleared: () => void) => family;

/** Leaves the entry to the other windows. */
export const leaveEntry = (_family: string, _entry: string) => {};

/** What windows have left, the last one first. */
export const leftEntries = (_family: string): string[] => [];

/** Settles when the entries of windows that have ended without a word count as left. */
export const leaveLost = async (_family: string) => {};

/** The texts of all windows. */
export const readFamily = (family: string) => startStore.getItem(family) ?? '';

/** Deletes the entries of all windows, and tells those that are open. */
export const clearFamily = (family: string) => startStore.removeItem(family);
