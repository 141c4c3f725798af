import { QueryClient, QueryObserver } from '@tanstack/react-query';

import { readAgain } from './read-again';

test('a change that is made while a list is first read appears in it', async () => {
  const cache = new QueryClient();
  let members = ['Mira'];
  let answer = () => {};
  const isAnswered = new Promise<void>((resolve) => (answer = resolve));
  const queryFn = async () => {
    const found = members;
    await isAnswered;
    return found;
  };
  const leave = new QueryObserver(cache, { queryKey: ['members', 'base'], queryFn }).subscribe(() => {});
  members = ['Mira', 'Jonas'];
  const isRead = readAgain(cache, ['members']);
  answer();
  await isRead;
  expect(cache.getQueryData(['members', 'base'])).toEqual(['Mira', 'Jonas']);
  leave();
});
