import { deleteDatabaseSync } from 'expo-sqlite';
import { Storage } from 'expo-sqlite/kv-store';

/** The file behind `Storage`. */
const DATABASE = 'ExpoSQLiteStorage';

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

/** Whether the database has refused a change. It may still hold what was deleted then. */
let hasRefused = false;

/** Gives true if the change is in the database. */
const store = (key: string, value: string | null) =>
  inTurn(async () => {
    try {
      await (value === null ? Storage.removeItem(key) : Storage.setItem(key, value));
      return true;
    } catch {
      hasRefused = true;
      return false;
    }
  });

/** Texts of any size. */
export const keyValueStore = {
  getItem: (key: string) => inTurn(() => Storage.getItem(key)),
  setItem: store,
  removeItem: (key: string) => store(key, null),
  getKeys: async () => (await inTurn(() => Storage.getAllKeys())) ?? [],
};

/** Null stands for an entry that is deleted. What a full device refuses waits for the next change. */
type Change = { value: string | null; isWaiting: boolean };

/** The changes that are not in the database yet. */
const changes = new Map<string, Change>();

async function write(latest: Change, key: string) {
  if (!latest.isWaiting) return;
  latest.isWaiting = false;
  latest.isWaiting = !(await store(key, latest.value));
  if (!latest.isWaiting && changes.get(key) === latest) changes.delete(key);
}

function change(key: string, value: string | null) {
  changes.set(key, { value, isWaiting: true });
  changes.forEach(write);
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

/**
 * Deletes the whole database if it has refused a change, and writes only one entry again. A full device has no room to delete
 * something in a database, but it can always delete a file.
 */
export const deleteLeftovers = (keptKey: string) =>
  inTurn(async () => {
    if (!hasRefused) return;
    const kept = startStore.getItem(keptKey);
    Storage.closeSync();
    deleteDatabaseSync(DATABASE);
    hasRefused = false;
    if (kept !== null) startStore.setItem(keptKey, kept);
  });
