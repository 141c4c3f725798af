import {
  DATA_RESOURCE_CHANGES_PART_TYPE,
  resourceChangesPartDataSchema,
  type IResourceOperationBatch,
} from '@/api/chat/resource-changes';

import type { ChatPart } from '../messages/chat-message';

export interface ResourceOperationBatch extends IResourceOperationBatch {
  toolCallId: string;
}

/** What the tool calls of a reply changed, one batch for each call that reported changes. */
export const getResourceOperationBatches = (parts: ChatPart[]): ResourceOperationBatch[] =>
  parts.flatMap((part) => {
    if (part.type !== DATA_RESOURCE_CHANGES_PART_TYPE) return [];
    const { toolCallId, orvaneCli } = resourceChangesPartDataSchema.safeParse(part.data).data ?? {};
    return toolCallId && orvaneCli ? [{ toolCallId, ...orvaneCli }] : [];
  });
