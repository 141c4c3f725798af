import { hasScheme, pathOfLink } from './file-link';

/** Where the agent works on its own computer. */
export const WORKSPACE_ROOT = '/home/agent/workspace';

/** The workspace file of the agent's sandbox that a link in a reply names; nothing for every other link. */
export function sandboxFilePath(link: string): string | undefined {
  const text = link.trim();
  const local = text.replace(/^(?:sandbox:(?:\/\/)?|file:\/\/)/i, '');
  if (local === text && hasScheme(text)) return undefined;
  const path = pathOfLink(local.replace(/^\.\//, ''));
  // The file is opened with the user's own access, so no link may climb out of the workspace.
  if (path.split('/').includes('..')) return undefined;
  if (path.startsWith(`${WORKSPACE_ROOT}/`)) return path;
  const relative = path.replace(/^\/+/, '');
  return /^(?:outputs|uploads)\//.test(relative) ? `${WORKSPACE_ROOT}/${relative}` : undefined;
}
