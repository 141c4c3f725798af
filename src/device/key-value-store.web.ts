import { del, get, keys, set } from 'idb-keyval';

/** Some browsers refuse their database at once, before there is anything to wait for. */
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

// The browser's database answers late; what it reads at once holds a few megabytes only.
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
      // Full, or switched off by the user.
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
