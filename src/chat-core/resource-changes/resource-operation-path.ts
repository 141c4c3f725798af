import type { IResourceOperation } from '@/api/chat/resource-changes';

const withQuery = (path: string, name: string, value?: string) =>
  value ? `${path}?${name}=${encodeURIComponent(value)}` : path;

/** Where the web application shows a changed resource; nothing when it is gone or has no page. */
export function resourceOperationPath(operation: IResourceOperation): string | undefined {
  const { action, baseId, resourceType, resourceId, tableId, record, routine } = operation;
  if (action === 'delete' || !baseId) return undefined;
  const page = (folder: string, id?: string) => (id ? `/base/${baseId}/${folder}/${id}` : undefined);
  const table = page('table', tableId);
  switch (resourceType) {
    case 'base':
      return `/base/${baseId}`;
    case 'table':
      return page('table', resourceId ?? tableId);
    case 'field':
      return table;
    case 'view':
      return table && resourceId && `${table}/${resourceId}`;
    case 'record':
      return table && withQuery(table, 'recordId', record?.ids?.[0]);
    case 'workflow':
      return page('automation', resourceId);
    case 'app':
      return page('app', resourceId);
    case 'routine': {
      const path = page('routine', resourceId);
      return path && withQuery(path, 'runId', routine?.runId);
    }
    case 'artifact':
      return resourceId && `/artifact/${resourceId}`;
    case 'folder':
      return undefined;
  }
}
