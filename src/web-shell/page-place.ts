export interface PagePlace {
  baseId?: string;
  tableId?: string;
  /** The resource to which the whole page belongs. The page has the name of this resource. */
  resourceId?: string;
  /** Set if the page shows a single run of an automation. */
  run?: { workflowId: string; runId: string };
  isAccountDeletion: boolean;
}

/**
 * Whether a text consists only of letters and digits, as ids do. The client writes a message with this id, so otherwise the
 * author of a link could put words into that message.
 */
const isId = (text: string) => /^[0-9a-z]+$/i.test(text);

/** Reads from the path of a page what the page is about. */
export function findPlace(path: string): PagePlace {
  const [pathname, search] = path.split('?');
  const [, baseId, kind, id = '', part] = /^\/base\/([^/#]+)(?:\/([^/#]+)\/([^/#]+)(\/[^/#]+)?)?/.exec(pathname) ?? [];
  const runId = new URLSearchParams(search).get('runId') ?? '';
  return {
    baseId,
    tableId: kind === 'table' ? id : undefined,
    // For a table, `part` is one of its views, which still belongs to the page of the table.
    resourceId: kind === 'table' || !part ? id : undefined,
    run: kind === 'automation' && isId(id) && isId(runId) ? { workflowId: id, runId } : undefined,
    isAccountDeletion: /\/setting\/account\/delete\/?(?:#|$)/.test(pathname),
  };
}
