import { asciiHost } from './ascii-host';

/** The origin of an address as a web view tells it. The phone's engine leaves letters such as "ü" in it. */
export const originOf = ({ origin, host }: URL): string =>
  /^[\0-\x7f]*$/.test(host) ? origin : origin.replace(host, asciiHost(host));
