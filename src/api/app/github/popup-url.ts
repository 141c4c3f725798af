import type { ICreateAppGithubLinkRo } from './create-app-github-link';
import { urlBuilder } from '../../url';

/**
 * Pages that are opened in a window of the browser. Outside of a browser, put the address of the server before these
 * paths.
 */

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
