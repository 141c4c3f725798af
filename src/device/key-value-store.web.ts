import { del, get, keys, set } from 'idb-keyval';

/** Some browsers throw at once instead of giving a promise that fails, if the user has switched their database off. */
async function ifAllowed<Result>(work: () => Promise<Result>): Promise<Result | null> {
  try {
    return await work();
  } catch {
    return null;
  }
}

export const keyValueStore = {
  getItem: async (key: string) => (await ifAllowed(() => get<string>(key))) ?? null,
  setItem: (key: string, value: string) => ifAllowed(() => set(key, value)),
  removeItem: (key: string) => ifAllowed(() => del(key)),
  getKeys: async () => (await ifAllowed(() => keys<string>())) ?? [],
};

// The browser's database answers too late for the first frame. Its other store, which answers at once, holds only a few
// megabytes.
export const startStore = {
  getItem(key: string): string | null {
    try {
      return localStorage.getItem(key);
    } catch {
      return null;
    }
  },
  setItem(key: string, value: string) {
    try {
      localStorage.setItem(key, value);
    } catch {
      // The store is full, or the user has switched it off.
    }
  },
  removeItem(key: string) {
    try {
      localStorage.removeItem(key);
    } catch {
      // Switched off by the user.
    }
  },
  getKeys(): string[] {
    try {
      return Object.keys(localStorage);
    } catch {
      return [];
    }
  },
};

/** A browser deletes what it is asked to, however full the device is. */
export const deleteLeftovers = async (_keptKey: string) => {};
