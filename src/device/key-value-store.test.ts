import { deleteLeftovers, startStore } from './key-value-store';

jest.unmock('./key-value-store');

const mockStored = new Map<string, string>();
let mockIsFull = false;
/** A full device refuses every change, even a deletion. */
const mockChange = (work: () => unknown) =>
  new Promise((resolve, reject) => {
    setTimeout(() => (mockIsFull ? reject(new Error('database or disk is full')) : resolve(work())), 5);
  });
jest.mock('expo-sqlite/kv-store', () => ({
  Storage: {
    getItemSync: (key: string) => mockStored.get(key) ?? null,
    getAllKeysSync: () => [...mockStored.keys()],
    setItem: (key: string, value: string) => mockChange(() => mockStored.set(key, value)),
    removeItem: (key: string) => mockChange(() => mockStored.delete(key)),
    closeSync() {},
  },
}));
jest.mock('expo-sqlite', () => ({
  deleteDatabaseSync() {
    mockStored.clear();
    mockIsFull = false;
  },
}));

const read = () => [startStore.getItem('user'), startStore.getItem('draft'), startStore.getKeys()];

beforeEach(() => {
  jest.useFakeTimers();
  mockStored.clear();
  mockStored.set('user', 'Ann');
});

test('reading gives what was written last, also before the database has stored it', async () => {
  startStore.removeItem('user');
  startStore.setItem('draft', 'a');
  startStore.setItem('draft', 'b');
  startStore.setItem('draft', 'a');
  const expected = [null, 'a', ['draft']];
  expect(read()).toEqual(expected);
  await jest.advanceTimersByTimeAsync(10);
  expect(read()).toEqual(expected);
  await jest.advanceTimersByTimeAsync(50);
  expect([...mockStored]).toEqual([['draft', 'a']]);
  expect(read()).toEqual(expected);
});

test('what a full device refuses can still be read, and is stored with the next change when there is room', async () => {
  mockIsFull = true;
  startStore.removeItem('user');
  startStore.setItem('draft', 'a');
  await jest.advanceTimersByTimeAsync(50);
  expect(read()).toEqual([null, 'a', ['draft']]);
  mockIsFull = false;
  startStore.setItem('language', 'de');
  await jest.advanceTimersByTimeAsync(50);
  expect(Object.fromEntries(mockStored)).toEqual({ draft: 'a', language: 'de' });
});

test('what a full device could not delete goes with the database, and only the kept entry stays', async () => {
  const signOut = async () => {
    startStore.setItem('language', 'de');
    startStore.removeItem('user');
    void deleteLeftovers('language');
    await jest.advanceTimersByTimeAsync(50);
    return [...mockStored];
  };
  mockStored.set('draft', 'a');
  mockIsFull = true;
  expect(await signOut()).toEqual([['language', 'de']]);
  // With room for changes, the database stays.
  mockStored.set('draft', 'a');
  expect(await signOut()).toEqual([
    ['language', 'de'],
    ['draft', 'a'],
  ]);
});
