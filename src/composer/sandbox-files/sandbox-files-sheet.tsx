import { useTranslation } from 'react-i18next';

import type { SandboxFilesClient } from '@/chat-core/files/sandbox-files-client';
import { Sheet } from '@/ui/sheets/sheet';
import { useSheetState } from '@/ui/sheets/use-sheet-state';

import { type FolderPlace, SandboxFolder } from './sandbox-folder';

interface SandboxFilesSheetProps {
  visible: boolean;
  onClose: () => void;
  client: SandboxFilesClient;
}

/** The files on the computer of a chat's agent. */
export function SandboxFilesSheet({ visible, onClose, client }: SandboxFilesSheetProps) {
  const { t } = useTranslation();
  /** The folders that the user went into; without any the top level is shown. */
  const [way, setWay] = useSheetState<FolderPlace[]>(visible, []);
  const shown = way.at(-1);
  return (
    <Sheet visible={visible} onClose={onClose} title={shown?.name ?? t('fileManager.title')} maxHeightRatio={0.85}>
      <SandboxFolder
        client={client}
        path={shown?.path}
        onOpen={(folder) => setWay([...way, folder])}
        onBack={() => setWay(way.slice(0, -1))}
      />
    </Sheet>
  );
}
