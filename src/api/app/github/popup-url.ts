import type { ICreateAppGithubLinkRo } from './create-app-github-link';
import { urlBuilder } from '../../url';

/** Pages for a window of the browser. Outside of one, their paths need the address of the server before them. */

export const getGithubInstallPopupUrl = (baseId: string) =>
  urlBuilder('/api/base/{baseId}/github/install-url', { baseId });

export const getGithubLinkAuthorizePopupUrl = (
  baseId: string,
  appId: string,
  { installationRowId, repoName }: ICreateAppGithubLinkRo,
) =>
  urlBuilder(
    '/api/base/{baseId}/app/{appId}/github/link-authorize?installationRowId={installationRowId}&repoName={repoName}',
    { baseId, appId, installationRowId, repoName },
  );
