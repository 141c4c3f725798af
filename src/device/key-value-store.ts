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

/** The changes that may not be in the database yet. Null stands for an entry that is deleted. */
const changes = new Map<string, { value: string | null }>();

function change(key: string, value: string | null) {
  const latest = { value };
  changes.set(key, latest);
  const work = value === null ? keyValueStore.removeItem(key) : keyValueStore.setItem(key, value);
  void work.then(() => {
    if (changes.get(key) === latest) changes.delete(key);
  });
}

function readAtOnce<Result>(read: () => Result): Result | undefined {
  try {
    return read();
  } catch {
    return undefined;
  }
}

/** Keeps what the first frame needs. An entry is read at once, and always as it was last written. */
export const startStore = {
  getItem(key: string): string | null {
    const latest = changes.get(key);
    return latest ? latest.value : (readAtOnce(() => Storage.getItemSync(key)) ?? null);
  },
  setItem: (key: string, value: string) => change(key, value),
  removeItem: (key: string) => change(key, null),
  getKeys(): string[] {
    const stored = readAtOnce(() => Storage.getAllKeysSync()) ?? [];
    return [...new Set([...stored, ...changes.keys()])].filter((key) => changes.get(key)?.value !== null);
  },
};
