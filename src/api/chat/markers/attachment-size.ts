const units: Record<string, number> = { B: 1, KB: 1024, MB: 1024 * 1024 };

export function formatAttachmentSize(bytes: number): string {
  if (bytes < units.KB) return `${bytes}B`;
  return bytes < units.MB ? `${(bytes / units.KB).toFixed(1)}KB` : `${(bytes / units.MB).toFixed(1)}MB`;
}

/** Reads a number of bytes, or a size as it is shown, such as "1.5MB". Gives 0 for any other text. */
export function parseAttachmentSize(text = ''): number {
  if (/^\d+$/.test(text)) return Number(text);
  const [, amount, unit] = /^([\d.]+)\s*([KM]?B)$/i.exec(text) ?? [];
  return amount ? Math.round(parseFloat(amount) * units[unit.toUpperCase()]) || 0 : 0;
}
