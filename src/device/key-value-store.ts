import { Storage } from 'expo-sqlite/kv-store';

let last: Promise<unknown> = Promise.resolve();

/**
 * The database works on several threads and could let the older of two writes win, so each waits for the one before.
 * What is kept here can be done without: a full or broken device loses it, and nothing fails for that.
 */
function inTurn<Result>(work: () => Promise<Result>): Promise<Result | null> {
  const result = last.then(work).catch(() => null);
  last = result;
  return result;
}

/** Texts of any size. */
export const keyValueStore = {
  getItem: (key: string) => inTurn(() => Storage.getItem(key)),
  setItem: (key: string, value: string) => inTurn(() => Storage.setItem(key, value)),
  removeItem: (key: string) => inTurn(() => Storage.removeItem(key)),
  getKeys: async () => (await inTurn(() => Storage.getAllKeys())) ?? [],
};

/** What the first frame needs: it is read at once. */
export const startStore = {
  getItem(key: string): string | null {
    try {
      return Storage.getItemSync(key);
    } catch {
      return null;
    }
  },
  setItem: (key: string, value: string) => void keyValueStore.setItem(key, value),
  removeItem: (key: string) => void keyValueStore.removeItem(key),
  getKeys(): string[] {
    try {
      return Storage.getAllKeysSync();
    } catch {
      return [];
    }
  },
};
