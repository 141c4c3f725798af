import { isAvailableAsync, shareAsync } from 'expo-sharing';

export interface ISharedFile {
  /** An address on this device. */
  uri: string;
  name: string;
  mimeType?: string;
}

export const hasShareSheet = isAvailableAsync;

export const openShareSheet = ({ uri, name, mimeType }: ISharedFile) =>
  shareAsync(uri, { mimeType, dialogTitle: name });
