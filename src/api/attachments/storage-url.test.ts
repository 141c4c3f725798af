import { getPublicFullStorageUrl, type IStorageSettings } from './storage-url';

const bucket = { prefix: 'https://files.example', publicBucket: 'pub' };

test.each<[IStorageSettings, string]>([
  [{ ...bucket, provider: 'minio' }, 'https://files.example/pub/t/f.png'],
  [{ ...bucket, provider: 's3' }, 'https://files.example/t/f.png'],
  [{ ...bucket, provider: 'local' }, 'https://files.example/api/attachments/read/pub/t/f.png'],
  [{}, '/api/attachments/read/t/f.png'],
  [{ ...bucket, provider: 'minio', publicUrl: 'https://cdn.example' }, 'https://cdn.example/t/f.png'],
])('%j', (settings, url) => {
  expect(getPublicFullStorageUrl(settings, 't//f.png')).toBe(url);
});
