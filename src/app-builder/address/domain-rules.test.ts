import { fallbackDnsRecords, isValidDomain, normalizeDomain } from './domain-rules';

test.each([
  [' HTTPS://Shop.Acme.example/start?a#b ', 'shop.acme.example'],
  ['acme.example.', 'acme.example'],
  ['acme.example:80', undefined],
  ['192.168.1.10', undefined],
  ['acme', undefined],
])('"%s" leads to the domain %s', (text, domain) => {
  const host = normalizeDomain(text);
  expect(isValidDomain(host) ? host : undefined).toBe(domain);
});

test.each([
  [undefined, []],
  ['acme.example', [['A', '@']]],
  ['a.shop.acme.example', [['CNAME', 'a.shop']]],
])('%s is guessed to need %j', (domain, records) => {
  expect(fallbackDnsRecords(domain).map(({ type, name }) => [type, name])).toEqual(records);
});
