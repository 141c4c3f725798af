const FILES = ['csv', 'excel'] as const;
const SERVICES = ['airtable', 'googleSheet'] as const;

export type ImportSource = (typeof FILES)[number] | (typeof SERVICES)[number];

/** The sources of an import. Files are always possible, and services only if the server can connect to them. */
export const importSources = (providers: string[] = []): ImportSource[] => [
  ...FILES,
  ...SERVICES.filter((service) => providers.includes(service)),
];
