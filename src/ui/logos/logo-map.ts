import type { Logo } from './logo';

/** The keys come from the server: without a prototype, "constructor" is a missing logo like any other. */
export const logoMap = <Key extends string>(logos: Record<Key, Logo>): Readonly<Record<string, Logo | undefined>> =>
  Object.assign(Object.create(null), logos);
