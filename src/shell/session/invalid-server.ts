import { i18n } from '../i18n/i18n';
import { HOSTED_SERVER_URL } from '../server-url';

/** The error for an address at which there is no server. The texts have an example, and the build may name another one. */
export const invalidServer = () => new Error(i18n.t('login.invalidServer').replace(/https:\S+/, HOSTED_SERVER_URL));
