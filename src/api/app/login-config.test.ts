import { loginConfigSchema } from './login-config';

const table = { userTableId: 'tbl1', emailFieldId: 'fld1' };

test('a sign-in needs a method while it is switched on, and keeps its settings while it is off', () => {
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
