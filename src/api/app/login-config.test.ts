import { loginConfigSchema } from './login-config';

const table = { userTableId: 'tbl1', emailFieldId: 'fld1' };

test('a sign-in that is on needs a method; one that is off is kept as it is', () => {
  const { error } = loginConfigSchema.safeParse({ ...table, enabled: true });
  expect(error?.issues).toMatchObject([
    { path: ['providers'], message: 'Login config enabled but no providers configured' },
  ]);
  expect(loginConfigSchema.parse({ ...table, enabled: false, access: {} })).toEqual({
    ...table,
    enabled: false,
    providers: [],
    access: { mode: 'open' },
  });
});
