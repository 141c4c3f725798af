import { copyText } from './copy-text';

export async function shareLink(url: string) {
  if (navigator.share) {
    await navigator.share({ url });
    return 'shared';
  }
  await copyText(url);
  return 'copied';
}
