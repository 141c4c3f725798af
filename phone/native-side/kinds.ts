/** The values that the native side accepts for a property: all of one type, or only the listed texts. */
export type Kind = 'array' | 'boolean' | 'colour' | 'number' | 'object' | 'string' | string[];

/** The properties of each native view, by the name of the view. "*" stands for all views that are not listed. */
export type PropertyKinds = Record<string, Record<string, Kind | undefined>>;
