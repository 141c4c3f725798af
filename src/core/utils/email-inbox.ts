interface MailProvider {
  domains: readonly string[];
  /** The domain for which the other ones are aliases. */
  mainDomain?: string;
  cleanName?: (name: string) => string;
}

const domainsOf = (name: string, endings: string) => endings.split(' ').map((ending) => `${name}.${ending}`);

const OUTLOOK_ENDINGS =
  'com at be cl co.il co.nz co.th com.ar com.au com.br com.gr com.pe com.tr com.vn ' +
  'cz de dk es fr hu id ie in it jp kr lv my ph pt sa sg sk';

/** Mail providers that deliver letters to "name+tag" into the inbox of "name". */
const PROVIDERS: readonly MailProvider[] = [
  {
    domains: ['gmail.com', 'googlemail.com'],
    mainDomain: 'gmail.com',
    cleanName: (name) => name.replaceAll('.', ''),
  },
  {
    domains: [
      ...domainsOf('outlook', OUTLOOK_ENDINGS),
      ...domainsOf('hotmail', `${OUTLOOK_ENDINGS} ca co.uk com.mx`),
      ...domainsOf('live', 'com be co.uk com.ar com.mx de es eu fr it nl'),
      'msn.com',
      'passport.com',
    ],
  },
  { domains: ['proton.me', 'protonmail.ch', 'pm.me'] },
  { domains: ['protonmail.com'], mainDomain: 'proton.me' },
  { domains: ['icloud.com', 'me.com', 'mac.com'], mainDomain: 'icloud.com' },
  {
    domains: ['yandex.ru', 'yandex.com', 'yandex.by', 'yandex.kz', 'ya.ru'],
    mainDomain: 'yandex.ru',
    cleanName: (name) => name.replaceAll('-', '.'),
  },
];

/** The inbox that an address reaches. Different spellings of one inbox give the same text. */
export function normalizeEmailInbox(email: string): string {
  const address = email.trim().toLowerCase();
  const at = address.lastIndexOf('@');
  const domain = address.slice(at + 1);
  const provider = at > 0 ? PROVIDERS.find(({ domains }) => domains.includes(domain)) : undefined;
  if (!provider) return address;
  const { cleanName = (name) => name, mainDomain = domain } = provider;
  const local = address.slice(0, at);
  // If the address begins with "+", nothing is left before it, and the name stays as it is.
  return `${cleanName(local.split('+')[0] || local)}@${mainDomain}`;
}
