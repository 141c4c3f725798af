import type { IUserMeVo } from '@/api/auth/user-me';

import { atStart } from './at-start';
import { departments, organization } from './departments';

export interface User {
  password: string;
  /** An access token, with which scripts sign in without a password. */
  token?: string;
  me: IUserMeVo;
}

const createUser = (id: string, name: string, email: string, password: string): User => ({
  password,
  me: {
    id,
    name,
    email,
    hasPassword: true,
    isAdmin: false,
    lang: null,
    avatar: null,
    phone: null,
    notifyMeta: {},
    organization: { ...organization, departments: [{ id: departments[0].id, name: departments[0].name }] },
  },
});

export const DEMO_LOGIN = { email: 'demo@orvane.example', password: 'orvane-demo-1' };
/** Somebody who signs in for the first time. */
export const NEW_LOGIN = { email: 'new@orvane.example', password: 'orvane-demo-3' };
export const COLLEAGUE_LOGIN = { email: 'jonas@orvane.example', password: 'orvane-demo-2' };
export const DEMO_TOKEN = 'orvane-demo-token';

const seedUsers = () => [
  { ...createUser('usrDemo000000000001', 'Mira Okafor', DEMO_LOGIN.email, DEMO_LOGIN.password), token: DEMO_TOKEN },
  {
    ...createUser('usrDemo000000000002', 'Jonas Lindqvist', COLLEAGUE_LOGIN.email, COLLEAGUE_LOGIN.password),
    token: 'orvane-colleague-token',
  },
  createUser('usrDemo000000000003', 'Noor Haddad', NEW_LOGIN.email, NEW_LOGIN.password),
];

export const users = seedUsers();
atStart(() => void users.splice(0, users.length, ...seedUsers()));

export const findUser = (email: string, password: string) =>
  users.find((user) => user.me.email.toLowerCase() === email.toLowerCase() && user.password === password);
