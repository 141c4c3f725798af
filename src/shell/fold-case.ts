/**
 * Prepares a text for a search that ignores case. The Turkish letters "İ" and "ı" both become a plain "i", which is what
 * people type.
 */
export const foldCase = (text: string) => text.toLowerCase().replaceAll('\u0307', '').replaceAll('ı', 'i');
