import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';
import { ConnectorEventSourceStatus } from '@/api/connector-event/connector-event';
import { GetConnectorEventStatusRoute } from '@/api/connector-event/get-connector-event-status';
import { CredentialResourceType } from '@/api/credential/credential-type';
import { RoutineStatus } from '@/api/routine/routine-status';
import { isRoutineConnectorEventTrigger } from '@/api/routine/routine-trigger';

import { grantsOf } from '../credential/credentials';
import { findPermittedBase } from '../rights';
import { answer } from '../router';
import { findRoutineConfig } from '../routine/routines';
import { nodes } from '../workspace';

export const connectorEventAnswers = [
  answer(GetConnectorEventStatusRoute, (call) => {
    findPermittedBase(call, 'routine|read');
    const { resourceId } = call.query;
    const routine = nodes.find((node) => node.resourceId === resourceId);
    const trigger = findRoutineConfig(resourceId)?.trigger;
    const isActive =
      routine?.resourceType === BaseNodeResourceType.Routine && routine.resourceMeta.status === RoutineStatus.Active;
    if (!isActive || !trigger || !isRoutineConnectorEventTrigger(trigger)) return {};
    const isGranted = grantsOf({ resourceType: CredentialResourceType.Routine, resourceId }).some(
      ({ alias, credential }) => alias === trigger.alias && !credential.missing,
    );
    const { Active, Disconnected } = ConnectorEventSourceStatus;
    return { subscription: { status: isGranted ? Active : Disconnected } };
  }),
];
