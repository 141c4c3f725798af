/*
 * Builds the directory of people that the demo server can name. It joins the accounts in `users`
 * with a second list, which a start hook fills with generated colleagues. A lookup by address
 * searches both, and an address that nobody has adds an entry to the second list, so the next
 * lookup finds the same person.
 */
import { getRandomString } from '@/core/random';

import { atStart } from './at-start';
import { demoId } from './demo-id';
import { departments } from './departments';
import { users } from './users';

export interface Person {
  id: string;
  name: string;
  email: string;
  avatar: string | null;
  departmentId?: string;
}

const FIRST_NAMES = [
  'Ada',
  'Björn',
  'Chidi',
  'Дарья',
  'Elif',
  'Farid',
  'Grete',
  'Hiroshi',
  'Inés',
  'Jun',
  'נועה',
  'Leïla',
];
const LAST_NAMES = [
  'Adeyemi',
  'Brandt',
  'Castellanos-Etxeberria',
  'Demir',
  'Eriksen',
  'Fontaine',
  'García',
  'Haddad',
  'Ivanova',
  'Jansen',
];

/** Everybody else whom the organization knows. They never sign in. */
const others: Person[] = [];

atStart(() => {
  const names = LAST_NAMES.flatMap((last) => FIRST_NAMES.map((first) => `${first} ${last}`));
  const seeds = names.map((name, index) => ({
    id: demoId('usr', 100 + index),
    name,
    email: `colleague${index + 1}@orvane.example`,
    avatar: null,
    departmentId: departments[index % departments.length].id,
  }));
  // Emptied in place because the list is a constant; this also drops whoever `personOf` has added
  // since the last start.
  others.splice(0, others.length, ...seeds);
});

export const listPeople = (): Person[] => [
  ...users.map(({ me: { id, name, email, avatar = null, organization } }) => ({
    id,
    name,
    email,
    avatar,
    departmentId: organization?.departments[0].id,
  })),
  ...others,
];

/** Whoever has this address; somebody new, if nobody has it. */
export function personOf(email: string): Person {
  // Upper and lower case count as equal, so a different spelling of a known address makes no
  // second person.
  const known = listPeople().find((person) => person.email.toLowerCase() === email.toLowerCase());
  if (known) return known;
  const person = { id: `usr${getRandomString(16)}`, name: email.split('@')[0], email, avatar: null };
  others.push(person);
  return person;
}
