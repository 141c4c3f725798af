import type { RequestFailure } from '../http-client';
import { parseUrl } from '../server-url';
import { hideFileTokens, templatePath } from './screen-name';

// Only the path of a request is reported. To read it, a relative address needs some origin, and any one will do.
const ANY_ORIGIN = 'http://localhost';

function pathOf(url: string): string | null {
  const address = parseUrl(url, ANY_ORIGIN);
  return address ? templatePath(hideFileTokens(address.pathname)) : null;
}

export const requestFailureProps = ({ method, url, status = 0 }: RequestFailure) => ({
  method: method?.toUpperCase() ?? null,
  path: url ? pathOf(url) : null,
  status,
});
