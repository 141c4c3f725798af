import { SelectTextSheet } from '@/chat/select-text/select-text-sheet';
import { FilePreviewModal } from '@/content/files/file-preview-modal';

/** What screens open over themselves, and all of them share. */
export const ScreenModals = () => (
  <>
    <FilePreviewModal />
    <SelectTextSheet />
  </>
);
