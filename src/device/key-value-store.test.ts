import { startStore } from './key-value-store';

jest.unmock('./key-value-store');

const mockStored = new Map([['user', 'Ann']]);
const mockSlowly = (work: () => unknown) => new Promise((resolve) => setTimeout(() => resolve(work()), 5));
jest.mock('expo-sqlite/kv-store', () => ({
  Storage: {
    getItemSync: (key: string) => mockStored.get(key) ?? null,
    getAllKeysSync: () => [...mockStored.keys()],
    setItem: (key: string, value: string) => mockSlowly(() => mockStored.set(key, value)),
    removeItem: (key: string) => mockSlowly(() => mockStored.delete(key)),
  },
}));

const read = () => [startStore.getItem('user'), startStore.getItem('draft'), startStore.getKeys()];

test('reading gives what was written last, also before the database has stored it', async () => {
  jest.useFakeTimers();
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
