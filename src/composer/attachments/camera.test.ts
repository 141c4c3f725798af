let mockCamera: Promise<[]>;
jest.mock('./pick-files', () => ({ takePhoto: () => mockCamera }));

/** What lies in the phone's cache. */
let mockFiles: { uri: string; size: number; modificationTime: number }[];
jest.mock('expo-file-system', () => {
  class File {
    uri: string;
    constructor(...path: (string | Directory)[]) {
      this.uri = path.join('/');
    }
    get name() {
      return this.uri;
    }
    moveSync({ uri }: File) {
      this.uri = uri;
    }
  }
  class Directory {
    exists = true;
    constructor(...path: string[]) {
      this.toString = () => path.join('/');
    }
    create() {}
    list = () => mockFiles.map((file) => Object.assign(new File(), file));
  }
  return { File, Directory, Paths: { document: 'documents' } };
});
const leave = (uri: string, size = 9) => mockFiles.push({ uri, size, modificationTime: Date.now() });

const readStore = () => (require('@/device/key-value-store') as typeof import('@/device/key-value-store')).startStore;

/** Loads the module anew, as when the client starts again on the same device. */
function start() {
  const before = readStore();
  jest.resetModules();
  const now = readStore();
  for (const key of before.getKeys()) now.setItem(key, before.getItem(key)!);
  return require('./camera') as typeof import('./camera');
}

beforeEach(() => {
  jest.useFakeTimers();
  mockFiles = [];
  mockCamera = new Promise(() => {});
});

test.each(['base:bse1:cht1', 'new chat', 'new app', 'about bse1'])(
  'if the system ends the client during a photo, the photo waits for the composer that it was taken in: %s',
  (place) => {
    leave('picked before');
    jest.advanceTimersByTime(1000);
    void start().takePhotoFor(place);
    jest.advanceTimersByTime(1000);
    leave('photo');
    start();
    jest.advanceTimersByTime(1000);
    leave('picked after');

    const { takeLostPhoto } = start();
    expect(takeLostPhoto('new')).toBeUndefined();
    expect(takeLostPhoto(place)).toMatchObject({ uri: 'documents/photos/photo', mimeType: 'image/jpeg' });
    expect(takeLostPhoto(place)).toBeUndefined();
    expect(start().takeLostPhoto(place)).toBeUndefined();
  },
);

test('if the user took no photo, no other picture is attached in its place', () => {
  void start().takePhotoFor('chat');
  leave('left by the camera', 0);
  start();
  leave('picked after');
  expect(start().takeLostPhoto('chat')).toBeUndefined();
});

test('a photo that has reached its chat is not attached again', async () => {
  mockCamera = Promise.resolve([]);
  const taken = start().takePhotoFor('chat');
  leave('photo');
  await taken;
  expect(start().takeLostPhoto('chat')).toBeUndefined();
});
