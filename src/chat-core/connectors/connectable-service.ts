import type { IComposioToolkit } from '@/api/composio-integration/composio-toolkit';
import { IntegrationSource } from '@/api/composio-integration/integration-source';
import { composioSlugOf, normalizeSlug } from '@/api/credential/composio-slug';
import { providerDisplayName } from '@/api/credential/provider-name';

export { composioLogoUrl, composioSlugOf, normalizeSlug } from '@/api/credential/composio-slug';

/** An outside service that the user can connect. */
export interface ConnectableService {
  /** The slug of the platform's own provider, or else of the toolkit. */
  slug: string;
  name: string;
  source: `${IntegrationSource}`;
  isConnected: boolean;
  /** Set for toolkits: whether the service asks for a credential, and whether it also takes one. */
  needsCredential?: boolean;
  acceptsCredential?: boolean;
}

type Toolkit = Pick<IComposioToolkit, 'toolkit' | 'name' | 'isConnected' | 'needsCredential' | 'acceptsCredential'>;

export const isSameService = (one: string, other: string): boolean => composioSlugOf(one) === composioSlugOf(other);

export const findService = (services: ConnectableService[], slug: string): ConnectableService | undefined =>
  services.find((service) => isSameService(service.slug, slug));

/** The platform's own providers, then the toolkits of all other services. */
export function mergeServices(
  providers: string[],
  toolkits: Toolkit[],
  connectedProviders: ReadonlySet<string>,
): ConnectableService[] {
  const provided = new Set(providers.map(composioSlugOf));
  // The integration service lists itself as a toolkit too.
  const others = toolkits.filter(({ toolkit }) => toolkit !== 'composio' && !provided.has(normalizeSlug(toolkit)));
  return [
    ...providers.map((slug) => ({
      slug,
      name: providerDisplayName(slug),
      source: IntegrationSource.Native,
      isConnected: connectedProviders.has(slug),
    })),
    ...others.map(({ toolkit, name, isConnected, needsCredential, acceptsCredential }) => ({
      slug: toolkit,
      name,
      source: IntegrationSource.Composio,
      isConnected,
      needsCredential,
      acceptsCredential,
    })),
  ];
}

export const connectedFirst = <Service extends Pick<ConnectableService, 'isConnected'>>(
  services: Service[],
): Service[] => [
  ...services.filter(({ isConnected }) => isConnected),
  ...services.filter(({ isConnected }) => !isConnected),
];
