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
 * The status of a node. Give the node as the server sent it: its schema would refuse a node that is not configured yet.
 * A schedule that has ended is invalid, too.
 */
export function getNodeStatus({ category, type, config, testResult, lastModifiedTime }: INode): NodeStatus {
  if (category === WorkflowCategory.Control) return NodeStatus.Ready;
  if (!getNodeConfigSchema(category, type).safeParse(config).success) return NodeStatus.Invalid;
  if (!testResult || testResult.errorMsg) return NodeStatus.NeedTest;
  const isOutdated = lastModifiedTime && toSeconds(testResult.createdTime) < toSeconds(lastModifiedTime);
  return isOutdated ? NodeStatus.Outdated : NodeStatus.Ready;
}
