// The entry for outside callers. It loads React and every schema behind it: the client imports the declaring files instead.
export * from './engine';
export { prepareSendLatestUserMessageRequest } from './transport/chat-transport';

export * from './messages/assistant-meta';
export * from './messages/chat-message';
export * from './messages/data-part';
export type * from './messages/data-parts';
export * from './messages/display-text';
export * from './messages/generation-state';
export { getStringField, tryParseJSON, type JsonRecord } from './messages/json';
export * from './messages/markdown-slices';
export * from './messages/message-stage';
export * from './messages/message-text';
export { resolveContextUsage, type ContextUsage } from './messages/metadata';
export * from './messages/outgoing-parts';
export {
  getPartState,
  getToolPartInfo,
  isToolLikePart,
  isToolPart,
  isToolPending,
  resolveToolName,
  type PartState,
  type ToolPartInfo,
} from './messages/tool-part';
export * from './messages/turns';
export * from './messages/use-message-actions';
export * from './messages/use-user-message';
export { describeUserMessage, type UserMessageView } from './messages/user-message';
export * from './messages/visible-content';

export * from './history/merge-messages';
export * from './for-hosts/live-reply';

export * from './errors/chat-error-copy';
export * from './errors/chat-error-info';
export * from './errors/classify-chat-error';
export { parseStructuredError, type ChatError, type StructuredError } from './errors/structured-error';
export * from './errors/transport-error';

export { ChatResumeCoordinator } from './for-hosts/chat-resume-coordinator';
export { shouldAttachActiveGeneration, toActivityState, type GenerationActivity } from './resume/generation-activity';
export * from './resume/probe-reason';
export type { ProbeResult } from './resume/reply-search';

export {
  countDeliveredConversationInputs,
  countDeliveredInputs,
  filterDeliveredOptimisticSteers,
  filterDeliveredSteers,
  steerBaselineAtAccept,
  type OptimisticSteer,
  type PendingSteer,
} from './queue/pending-steer';
export * from './queue/refusal-text';

export * from './timeline/block-renderers';
export { buildBlocks, buildTimeline, type MessageTimeline, type TimelineOptions } from './timeline/build-timeline';
export * from './timeline/resource-cards';
export type * from './timeline/timeline-block';
export { toolStatus, toToolRow, type MediaTasks, type ToolRowInfo, type ToolStatus } from './timeline/tool-row';
export * from './timeline/use-message-timeline';

export * from './tasks/task-progress';
export type { TaskStatus } from './tasks/task-item';

export * from './tool-rows/skill-block';
export * from './tool-rows/tool-body';
export { describeToolInput, humanizeToolName, toolIcon, type ToolIcon } from './tool-rows/tools';
export * from './tool-rows/use-tool-group';
export * from './tool-rows/use-tool-row-state';

export * from './gates/ask-answer';
export * from './gates/ask-outcome';
export * from './gates/ask-question';
export * from './gates/credential-grant';
export * from './gates/gate';
export * from './gates/pending-gate';
export {
  collectPinnedParts,
  EMPTY_PINNED_PARTS,
  hasPendingGate,
  PINNED_TOOL_SLOTS,
  type PinnedParts,
} from './gates/pinned-parts';
export * from './gates/use-ask-question-form';
export * from './gates/use-gate-countdown';

export * from './resource-changes/last-navigable-operation';
export * from './resource-changes/resource-change-row';
export * from './resource-changes/resource-group';
export * from './resource-changes/resource-operation-batch';
export * from './resource-changes/resource-operation-path';
export * from './resource-changes/table-structure';
export * from './resource-changes/use-resource-changes';

export * from './files/file-name';
export * from './files/presented-file';
export * from './files/sandbox-file-path';

export * from './media/generate-image-call';
export * from './media/media-card';
export * from './media/media-error';
export * from './media/media-phrase';
export * from './media/media-snapshots';
export * from './media/media-task';

export * from './models/model-selection';

export * from './connectors/connectable-service';
export * from './connectors/new-connection';
export * from './connectors/scrape-call';
export * from './connectors/search-options';

export * from './demo/block-fixtures';
export { DEMO_BASE_ID } from './demo/demo-base';
export * from './demo/demo-gallery';
export * from './demo/demo-gates';
export * from './demo/demo-messages';
export * from './demo/demo-resource-changes';
