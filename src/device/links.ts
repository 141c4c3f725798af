/** Room for a draft of some thousand letters, each of which may take nine characters in an address. */
const MAX_LENGTH = 32_000;

/** The router compares each parameter with every other one, and thousands hold up the client for seconds. */
const MAX_PARAMETERS = 100;

/** Whether the router may read a link, which anybody can have written. */
export const isReadableLink = (link: string): boolean =>
  link.length <= MAX_LENGTH && link.split('&', MAX_PARAMETERS + 1).length <= MAX_PARAMETERS;
