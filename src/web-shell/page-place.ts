export interface PagePlace {
  baseId?: string;
  tableId?: string;
  /** What the page as a whole is about: its name is that of the page. */
  resourceId?: string;
  /** A single run of an automation. */
  run?: { workflowId: string; runId: string };
  isAccountDeletion: boolean;
}

/** An id has no blanks and no signs: whoever writes a link to a run would speak in the text that the client makes of it. */
const isId = (text: string) => /^[0-9a-z]+$/i.test(text);

/** Where in the hosted application a page is, by its path. */
export function findPlace(path: string): PagePlace {
  const [pathname, search] = path.split('?');
  const [, baseId, kind, id = '', part] = /^\/base\/([^/#]+)(?:\/([^/#]+)\/([^/#]+)(\/[^/#]+)?)?/.exec(pathname) ?? [];
  const runId = new URLSearchParams(search).get('runId') ?? '';
  return {
    baseId,
    tableId: kind === 'table' ? id : undefined,
    // Of a table, that is one of its views.
    resourceId: kind === 'table' || !part ? id : undefined,
    run: kind === 'automation' && isId(id) && isId(runId) ? { workflowId: id, runId } : undefined,
    isAccountDeletion: /\/setting\/account\/delete\/?(?:#|$)/.test(pathname),
  };
}
