/** The id of a seed. Each has a number of its own, so that links and tests can name it, and a new seed moves none. */
export const demoId = (prefix: string, number: number) => `${prefix}Demo${String(number).padStart(12, '0')}`;
