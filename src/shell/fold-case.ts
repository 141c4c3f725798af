/** A text for searches that disregard case. A Turkish "İ" would keep its dot, which nobody types, and "I" lose its kin "ı". */
export const foldCase = (text: string) => text.toLowerCase().replaceAll('\u0307', '').replaceAll('ı', 'i');
