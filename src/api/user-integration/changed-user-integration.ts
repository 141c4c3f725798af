import type { IGetUserIntegrationItemVo } from './get-user-integration-list';
import type { UserIntegrationProvider } from './user-integration-provider';

type Integration = Pick<IGetUserIntegrationItemVo, 'id' | 'provider' | 'hasSecret' | 'connectedTime'>;

/** When each integration was connected, by its id, in milliseconds since the epoch; 0 when never. */
export type IUserIntegrationBaseline = Record<string, number>;

const connectedAt = ({ connectedTime }: Integration) => (connectedTime ? Date.parse(connectedTime) : 0);

/** What to hold from before a connect session, to tell afterwards what it changed. */
export const userIntegrationBaseline = (
  integrations: Integration[],
  provider: `${UserIntegrationProvider}`,
): IUserIntegrationBaseline =>
  Object.fromEntries(
    integrations
      .filter((integration) => integration.provider === provider)
      .map((integration) => [integration.id, connectedAt(integration)]),
  );

/** The integration that a connect session created, or authorised anew. */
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
