/*
 * Checks the choice of the sign-in page and that "?", "=" and "&" in the redirect are escaped.
 */
import { getUnauthenticatedAuthPath } from './returning-user';

test('the page that was asked for is kept through the sign-in', () => {
  expect(getUnauthenticatedAuthPath(false, '/base/x?y=1&z')).toBe('/auth/signup?redirect=%2Fbase%2Fx%3Fy%3D1%26z');
  expect(getUnauthenticatedAuthPath(true, '')).toBe('/auth/login');
});
