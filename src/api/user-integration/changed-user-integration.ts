import type { IGetUserIntegrationItemVo } from './get-user-integration-list';
import type { UserIntegrationProvider } from './user-integration-provider';

type Integration = Pick<IGetUserIntegrationItemVo, 'id' | 'provider' | 'hasSecret' | 'connectedTime'>;

/**
 * The time when each integration was last connected, by its id. It is in milliseconds since 1970, or 0 if it never was.
 */
export type IUserIntegrationBaseline = Record<string, number>;

const connectedAt = ({ connectedTime }: Integration) => (connectedTime ? Date.parse(connectedTime) : 0);

/** Remember this before the user connects an account. It shows afterwards which integration has changed. */
export const userIntegrationBaseline = (
  integrations: Integration[],
  provider: `${UserIntegrationProvider}`,
): IUserIntegrationBaseline =>
  Object.fromEntries(
    integrations
      .filter((integration) => integration.provider === provider)
      .map((integration) => [integration.id, connectedAt(integration)]),
  );

/** Finds the integration that was added or connected anew. */
export const findChangedUserIntegration = <Item extends Integration>(
  integrations: Item[],
  provider: `${UserIntegrationProvider}`,
  baseline: IUserIntegrationBaseline,
): Item | undefined =>
  integrations.find(
    (integration) =>
      integration.provider === provider &&
      integration.hasSecret &&
      (!Object.hasOwn(baseline, integration.id) || connectedAt(integration) > baseline[integration.id]),
  );
