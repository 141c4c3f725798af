import { getGithubLinkAuthorizePopupUrl } from './popup-url';

test('the name of a repository adds no parameter to the address', () => {
  const link = { installationRowId: 'ins1', repoName: 'my repo&installationRowId={repoName}' };
  const url = new URL(getGithubLinkAuthorizePopupUrl('bse1', 'app1', link), 'https://one.example');
  expect(Object.fromEntries(url.searchParams)).toEqual(link);
  expect(url.searchParams.size).toBe(2);
});
