/** They turn the direction of what follows: "invoice-fdp.exe" would read as a PDF. */
const TURNS = /[\u202a-\u202e\u2066-\u2069]/g;

/** A name that somebody else gave to a file, as it is shown and saved. */
export const plainName = (name: string) => name.replace(TURNS, '');
