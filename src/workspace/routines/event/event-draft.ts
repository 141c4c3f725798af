import { hashKey } from '@tanstack/react-query';

import {
  getConnectorEventParamSchemas,
  getConnectorEventRequiredParams,
} from '@/api/composio-integration/event-params';
import type { IConnectorEventType } from '@/api/composio-integration/event-type';
import { IntegrationSource } from '@/api/composio-integration/integration-source';
import type { IConnectionVo } from '@/api/credential/connection';
import type { ICredentialGrantVo } from '@/api/credential/credential-grant';
import { CredentialType } from '@/api/credential/credential-type';
import { changesOf } from '@/shell/changes-of';

import { isEmptyParam, type ParamSchema, paramSchema } from './event-params';

type Params = Record<string, unknown>;

/** What is chosen of an event trigger so far. */
export interface EventDraft {
  toolkit?: string;
  eventType?: string;
  /** The alias under which the routine was granted the account that it listens with. */
  alias?: string;
  eventConfig?: Params;
}

/** A text that is the same for equal drafts, whatever the order of their parameters. */
const identity = ({ toolkit, eventType, alias, eventConfig = {} }: EventDraft) =>
  hashKey([toolkit, eventType, alias, eventConfig]);

export const sameDraft = (one: EventDraft, other: EventDraft): boolean => identity(one) === identity(other);

/** The parameters that somebody has changed. One that was emptied is there without a value. */
export const changedParams = (seen: Params = {}, wanted: Params = {}): Params =>
  changesOf(seen, { ...Object.fromEntries(Object.keys(seen).map((name) => [name, undefined])), ...wanted });

export const eventParamSchemas = (eventType?: Pick<IConnectorEventType, 'config'>): Record<string, ParamSchema> =>
  Object.fromEntries(
    Object.entries(getConnectorEventParamSchemas(eventType?.config)).map(([name, schema]) => [
      name,
      paramSchema.parse(schema),
    ]),
  );

/** The required parameters that have no value. */
export const missingParams = (
  eventType: Pick<IConnectorEventType, 'config'> | undefined,
  eventConfig: EventDraft['eventConfig'] = {},
): string[] => {
  const values = new Map(Object.entries(eventConfig));
  return getConnectorEventRequiredParams(eventType?.config).filter((name) => isEmptyParam(values.get(name)));
};

/** A trigger may name the grant, or the account itself, in place of the alias. */
export const findTriggerGrant = (grants: ICredentialGrantVo[], alias?: string): ICredentialGrantVo | undefined =>
  alias
    ? grants.find(
        ({ credentialType, ...grant }) =>
          credentialType === CredentialType.Connection && [grant.alias, grant.id, grant.credentialId].includes(alias),
      )
    : undefined;

/** The user's accounts at an app. */
export const toolkitConnections = (connections: IConnectionVo[], toolkit: string): IConnectionVo[] =>
  connections.filter(({ source, provider }) => source === IntegrationSource.Composio && provider === toolkit);

/** The row of the card where something is still to be chosen, or the first one while the chosen event is still being read. */
export function findGap(
  { toolkit, eventType: slug, alias, eventConfig }: EventDraft,
  eventType: IConnectorEventType | undefined,
  grants: ICredentialGrantVo[],
) {
  if (!toolkit) return 'app';
  if (!slug) return 'event';
  if (eventType?.slug !== slug) return 'trigger';
  const credential = findTriggerGrant(grants, alias)?.credential;
  if (!credential || credential.missing || credential.provider?.toLowerCase() !== toolkit.toLowerCase())
    return 'account';
  return missingParams(eventType, eventConfig).length ? 'parameters' : undefined;
}

/** Whether a draft can be saved. For outside callers: here the gap itself is shown. */
export const isDraftComplete = (...draft: Parameters<typeof findGap>): boolean => findGap(...draft) === undefined;
