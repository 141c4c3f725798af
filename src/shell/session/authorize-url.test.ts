import { buildAuthorizeUrl } from './authorize-url';

const options = { codeChallenge: 'C', state: 'S', redirectUri: 'orvane://auth/callback', platform: 'android' };
const page =
  '%2Fauth%2Fmobile%3Fcode_challenge%3DC%26state%3DS%26redirect_uri%3Dorvane%253A%252F%252Fauth%252Fcallback%26platform%3Dandroid';

test.each([
  ['email', `https://one.example/auth/login?redirect=${page}`],
  ['github', `https://one.example/api/auth/github?redirect_uri=${page}`],
] as const)('a sign-in with %s leads to the page that gives out the code', (provider, url) => {
  expect(buildAuthorizeUrl('https://one.example', { ...options, provider })).toBe(url);
});
