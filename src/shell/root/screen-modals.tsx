import { SelectTextSheet } from '@/chat/select-text/select-text-sheet';
import { FilePreviewModal } from '@/composer/files/file-preview-modal';

/** What screens open over themselves, and all of them share. */
export const ScreenModals = () => (
  <>
    <FilePreviewModal />
    <SelectTextSheet />
  </>
);
