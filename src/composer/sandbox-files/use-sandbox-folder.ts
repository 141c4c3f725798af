import { useEffect, useEffectEvent, useRef, useState } from 'react';

import type { SandboxFileListing, SandboxFilesClient } from '@/chat-core/files/sandbox-files-client';

interface Folder {
  /** As it was last read. */
  listing?: SandboxFileListing;
  hasFailed?: boolean;
  /** The reading whose answer counts. */
  reading?: symbol;
}

type StorageUsage = Awaited<ReturnType<SandboxFilesClient['storageUsage']>>;

/** What a folder of the sandbox holds, read again each time it is shown. Without a path it is the top level. */
export function useSandboxFolder(client: SandboxFilesClient, path = '') {
  // Each answer goes to the folder it was asked for, whichever one is shown by then.
  const [folders, setFolders] = useState<ReadonlyMap<string, Folder>>(new Map());
  const [usage, setUsage] = useState<StorageUsage>();

  const lastAsked = useRef<Promise<StorageUsage>>(undefined);
  const readUsage = () => {
    const asked = (lastAsked.current = client.storageUsage());
    asked.then(
      (answer) => lastAsked.current === asked && setUsage(answer),
      () => {
        // The line about it is missing, or as it was.
      },
    );
  };

  const read = async () => {
    const reading = Symbol();
    const note = (change: Folder) =>
      setFolders((all) => {
        const folder = all.get(path);
        const isLate = !change.reading && folder?.reading !== reading;
        return isLate ? all : new Map(all).set(path, { ...folder, reading: undefined, hasFailed: false, ...change });
      });
    note({ reading });
    try {
      note({ listing: await client.list(path || undefined) });
    } catch {
      note({ hasFailed: true });
    }
  };

  const enter = useEffectEvent(() => {
    void read();
    if (!path) readUsage();
  });
  useEffect(() => enter(), [path]);

  const { listing, hasFailed = false, reading } = folders.get(path) ?? {};
  return {
    listing,
    hasFailed,
    isReading: reading !== undefined,
    usage,
    read,
    remove: async (file: string) => {
      await client.remove([file]);
      void read();
      readUsage();
    },
  };
}
