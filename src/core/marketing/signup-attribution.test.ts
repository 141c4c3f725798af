/*
 * Covers picking parameters from a link, fitting them into the cookie and reading them back.
 */
import {
  capSignupAttributionParams,
  parseSignupAttributionCookies,
  pickSignupAttributionParams,
} from './signup-attribution';

test('parameters are picked from a link, trimmed and cut', () => {
  const query = new URLSearchParams({ ref: 'x'.repeat(600), utm_term: ' ', utm_source: '  mail ', page: '2' });
  expect(pickSignupAttributionParams((key) => query.get(key))).toEqual({ utm_source: 'mail', ref: 'x'.repeat(500) });
});

test('a value that makes the cookie too long is left out, a shorter one still gets in', () => {
  // With gclid alone the encoded JSON has 2926 characters. Adding fbclid gives 3050, over the
  // limit of 3000, while adding ref gives 2957.
  const params = { ref: 'r'.repeat(10), fbclid: 'f'.repeat(100), gclid: 'g'.repeat(2900) };
  expect(Object.keys(capSignupAttributionParams(params))).toEqual(['gclid', 'ref']);
});

// The stored number 7 and the unknown key "page" are dropped, and percent-encoded JSON is not
// decoded.
test.each([
  [
    { orvane_attribution: '{"ref":" a ","gclid":7,"page":"2"}', _fbc: ' c ' },
    { params: { ref: 'a' }, fbc: 'c' },
  ],
  [{ orvane_attribution: '%7B%22ref%22%3A%22a%22%7D', _fbp: 'p' }, { fbp: 'p' }],
  [{ orvane_attribution: 'null', _fbp: ' ' }, undefined],
  [{}, undefined],
])('the cookies %j say %j', (cookies, expected) => {
  expect(parseSignupAttributionCookies(cookies)).toStrictEqual(expected);
});
