import { useQuery } from '@tanstack/react-query';

import type { IConnectorEventType } from '@/api/composio-integration/event-type';
import { getComposioEventToolkits } from '@/api/composio-integration/get-composio-event-toolkits';
import { getComposioEventType } from '@/api/composio-integration/get-composio-event-type';
import { getComposioEventTypes } from '@/api/composio-integration/get-composio-event-types';
import { usePublicSetting } from '@/data/use-public-setting';
import { queryKeys } from '@/shell/queries/query-keys';

const HOUR_MS = 3_600_000;

/** Whether routines can start on events of outside apps. */
export const useConnectorEventEnabled = (): boolean => usePublicSetting().data?.connectorEventEnabled === true;

/** The apps that tell of events. */
export const useEventToolkits = (enabled: boolean) =>
  useQuery({
    queryKey: queryKeys.connectorEventToolkits,
    queryFn: async () => (await getComposioEventToolkits()).data.toolkits,
    staleTime: HOUR_MS,
    enabled,
  });

export const useEventTypes = (toolkit = '') =>
  useQuery({
    queryKey: queryKeys.connectorEventTypes(toolkit),
    queryFn: async () => (await getComposioEventTypes(toolkit)).data.eventTypes,
    staleTime: HOUR_MS,
    enabled: Boolean(toolkit),
  });

/** An event type that its app no longer lists is read by itself. */
export function useSelectedEventType(toolkit = '', eventType = ''): IConnectorEventType | undefined {
  const { data: listed, isFetched } = useEventTypes(toolkit);
  const known = listed?.find(({ slug }) => slug === eventType);
  const isUnlisted = Boolean(toolkit && eventType) && isFetched && !known;
  const { data: unlisted } = useQuery({
    queryKey: queryKeys.connectorEventType(toolkit, eventType),
    queryFn: async () => (await getComposioEventType(toolkit, eventType)).data,
    staleTime: HOUR_MS,
    enabled: isUnlisted,
  });
  return known ?? (isUnlisted ? unlisted : undefined);
}
