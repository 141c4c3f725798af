const FILES = ['csv', 'excel'] as const;
const SERVICES = ['airtable', 'googleSheet'] as const;

export type ImportSource = (typeof FILES)[number] | (typeof SERVICES)[number];

/** Files can always be imported, and from services those that the server can connect to. */
export const importSources = (providers: string[] = []): ImportSource[] => [
  ...FILES,
  ...SERVICES.filter((service) => providers.includes(service)),
];
