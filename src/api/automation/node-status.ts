import { NodeStatus, WorkflowCategory } from './node';
import { getNodeConfigSchema } from './node-config-schema';

interface INode {
  category: WorkflowCategory;
  type: string;
  config?: unknown;
  testResult?: { errorMsg?: string; createdTime: string };
  lastModifiedTime?: string;
}

const toSeconds = (time: string) => Math.floor(Date.parse(time) / 1000);

/**
 * Give it the node as the server sent it: a node that is not configured yet does not survive its own schema. A schedule
 * whose end has passed is invalid as well.
 */
export function getNodeStatus({ category, type, config, testResult, lastModifiedTime }: INode): NodeStatus {
  if (category === WorkflowCategory.Control) return NodeStatus.Ready;
  if (!getNodeConfigSchema(category, type).safeParse(config).success) return NodeStatus.Invalid;
  if (!testResult || testResult.errorMsg) return NodeStatus.NeedTest;
  const isOutdated = lastModifiedTime && toSeconds(testResult.createdTime) < toSeconds(lastModifiedTime);
  return isOutdated ? NodeStatus.Outdated : NodeStatus.Ready;
}
