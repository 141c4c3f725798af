import type { AppRecord } from '@/data/bases/app-query';

export interface AddressSheetProps {
  visible: boolean;
  onClose: () => void;
  baseId: string;
  appId: string;
  app: AppRecord;
  /** The user may change the app. */
  canUpdate: boolean;
}
