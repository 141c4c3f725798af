export interface PagePlace {
  baseId?: string;
  tableId?: string;
  /** A single run of an automation. */
  run?: { workflowId: string; runId: string };
  isAccountDeletion: boolean;
}

/** Where in the hosted application a page is, by its path. */
export function findPlace(path: string): PagePlace {
  const [pathname, search] = path.split('?');
  const [, baseId, kind, id] = /^\/base\/([^/#]+)(?:\/([^/#]+)\/([^/#]+))?/.exec(pathname) ?? [];
  const runId = new URLSearchParams(search).get('runId');
  return {
    baseId,
    tableId: kind === 'table' ? id : undefined,
    run: kind === 'automation' && runId ? { workflowId: id, runId } : undefined,
    isAccountDeletion: /\/setting\/account\/delete\/?(?:#|$)/.test(pathname),
  };
}
