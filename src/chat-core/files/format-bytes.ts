const UNITS = ['KB', 'MB', 'GB', 'TB'];

export function formatBytes(bytes?: number): string {
  if (bytes === undefined || !Number.isFinite(bytes)) return '';
  if (bytes < 1024) return `${bytes} B`;
  let size = bytes / 1024;
  let unit = 0;
  while (size >= 1024 && unit < UNITS.length - 1) {
    size /= 1024;
    unit += 1;
  }
  return `${size < 10 ? (Math.round(size * 10) / 10).toFixed(1) : Math.round(size)} ${UNITS[unit]}`;
}
