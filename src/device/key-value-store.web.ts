import { del, get, keys, set } from 'idb-keyval';

const ignoreFailure = () => null;

export const keyValueStore = {
  getItem: (key: string) => get<string>(key).then((value) => value ?? null, ignoreFailure),
  setItem: (key: string, value: string) => set(key, value).catch(ignoreFailure),
  removeItem: (key: string) => del(key).catch(ignoreFailure),
  getKeys: () => keys<string>().catch(() => []),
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
