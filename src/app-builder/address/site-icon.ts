import { getDocumentAsync } from 'expo-document-picker';
import { launchImageLibraryAsync, requestMediaLibraryPermissionsAsync } from 'expo-image-picker';

import { APP_SITE_ICON_MAX_SIZE, APP_SITE_ICON_MIME_TYPES } from '@/api/app/site-info/site-icon';
import { ADDRESS_ONLY, bringHere } from '@/composer/attachments/pick-files';
import { readBase64 } from '@/device/files/read-base64';
import { i18n } from '@/shell/i18n/i18n';

export interface PickedIcon {
  name: string;
  mimeType: string;
  /** The image in Base64. */
  content: string;
}

/** The number of bytes that a Base64 text stands for. */
export const base64Bytes = (text: string): number =>
  Math.floor((text.length * 3) / 4) - (text.endsWith('==') ? 2 : text.endsWith('=') ? 1 : 0);

/** Gives the reason why an image can't be the icon of a site, as the key of its text; nothing if it can. */
export function siteIconError(mimeType: string, size: number, types: readonly string[], maxSize: number) {
  if (!types.includes(mimeType)) return 'iconInvalidType';
  return size > maxSize ? 'iconTooLarge' : undefined;
}

function admit(mimeType: string, size: number) {
  const error = siteIconError(mimeType, size, APP_SITE_ICON_MIME_TYPES, APP_SITE_ICON_MAX_SIZE);
  if (error) throw new Error(i18n.t(`app.${error}`));
}

/** An empty file is no image, whatever it is called. */
function checked(icon: PickedIcon): PickedIcon {
  admit(icon.content ? icon.mimeType : '', base64Bytes(icon.content));
  return icon;
}

/**
 * Lets the user pick a photo. Gives nothing when they pick none or allow no access to their photos, and fails with the
 * reason when the image can't be an icon.
 */
export async function pickIconPhoto(): Promise<PickedIcon | undefined> {
  const { granted } = await requestMediaLibraryPermissionsAsync();
  if (!granted) return undefined;
  const { assets } = await launchImageLibraryAsync({ mediaTypes: ['images'], base64: true, quality: 1 });
  if (!assets?.length) return undefined;
  const [{ uri, fileName, mimeType, base64 }] = assets;
  return checked({
    name: fileName || 'icon',
    mimeType: mimeType || 'image/png',
    content: base64 || (await readBase64(uri)),
  });
}

export async function pickIconFile(): Promise<PickedIcon | undefined> {
  const { assets } = await getDocumentAsync({ type: [...APP_SITE_ICON_MIME_TYPES], ...ADDRESS_ONLY });
  if (!assets?.length) return undefined;
  const [picked] = assets;
  const { name, size = 0, mimeType = '' } = picked;
  const type = mimeType || 'application/octet-stream';
  // The size is checked before the file is read: a film would not fit into memory.
  admit(type, size);
  const { uri, size: trueSize = 0 } = await bringHere(picked);
  admit(type, trueSize);
  return checked({ name, mimeType: type, content: await readBase64(uri) });
}
