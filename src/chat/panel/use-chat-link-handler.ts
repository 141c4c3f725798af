import { sandboxFilePath } from '@/chat-core/files/sandbox-file-path';
import { resolveServerPath } from '@/shell/server-url';
import { useSessionStore } from '@/shell/session/session-store';

interface LinkTargets {
  /** Opens a page of the signed-in server inside the client. */
  openPath?: (path: string) => void;
  /** Opens a file that the agent wrote. */
  openSandboxPath: (path: string) => unknown;
}

/** Opens the links of a message that lead to something of the client's own, and tells whether a link was one of them. */
export function useChatLinkHandler({ openPath, openSandboxPath }: LinkTargets) {
  const serverUrl = useSessionStore((session) => session.serverUrl);
  return (url: string): boolean => {
    const file = sandboxFilePath(url);
    const page = file === undefined && openPath ? resolveServerPath(url, serverUrl) : undefined;
    if (file !== undefined) void openSandboxPath(file);
    else if (page !== undefined) openPath!(page);
    else return false;
    return true;
  };
}
