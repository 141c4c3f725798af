export async function shareText(text: string): Promise<boolean> {
  const canShare = 'share' in navigator;
  await (canShare ? navigator.share({ text }) : navigator.clipboard.writeText(text));
  return !canShare;
}
