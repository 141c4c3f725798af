import { askBefore } from '@/shell/ask-before';
import { i18n } from '@/shell/i18n/i18n';
import { hostOf } from '@/shell/server-url';
import { shorten } from '@/shell/shorten';

import { addressesIn, asciiHost } from './markdown-parser';
import { plainName } from '../files/plain-name';

/** "https://bank.example@elsewhere.example" leads elsewhere. */
const WITH_USER = /^https?:\/\/[^/?#]*@/i;

const siteOf = (url: string) => asciiHost(hostOf(url) ?? '').replace(/^www\./, '');

/** Opens a link. One whose words name another site than it leads to says so, and asks first. */
export function openAsNamed(href: string, text: string, open: () => void) {
  const site = siteOf(href);
  const named = addressesIn(plainName(text));
  if (!site || (!WITH_USER.test(href) && named.every((address) => siteOf(address) === site))) return open();
  askBefore(i18n.t('safety.linkLeadsTo', { host: site }), shorten(href), i18n.t('safety.openLink'), open);
}
