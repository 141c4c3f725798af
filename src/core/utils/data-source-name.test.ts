import { isParsableDsn, parseDsn } from './data-source-name';

test('the parts of a connection string', () => {
  expect(parseDsn('postgresql://me:p%40ss@db.example.com:5432/app?schema=public')).toEqual({
    driver: 'postgresql',
    host: 'db.example.com',
    port: 5432,
    user: 'me',
    password: 'p@ss',
    database: 'app',
    params: { schema: 'public' },
  });
});

test('the host is one that can be connected to', () => {
  expect(parseDsn('postgresql://[::1]:5432/app').host).toBe('::1');
});

test.each([
  ['postgresql://db.example.com:0/app', 'DATABASE_URL must provide a port'],
  ['mysql://db.example.com:3306/app', 'DATABASE_URL driver mysql is not supported'],
  ['postgresql://me:secret%@db.example.com:5432/app', 'DATABASE_URL is not a connection string'],
  ['secret', 'DATABASE_URL is not a connection string'],
])('%s is refused', (dsn, message) => {
  expect(() => parseDsn(dsn)).toThrow(new Error(message));
  expect(isParsableDsn(dsn)).toBe(false);
});
