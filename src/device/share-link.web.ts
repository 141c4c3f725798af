export async function shareLink(url: string) {
  if (navigator.share) {
    await navigator.share({ url });
    return 'shared';
  }
  await navigator.clipboard.writeText(url);
  return 'copied';
}
