/** Which values the native side takes for a property: any of a type, or only those listed. */
export type Kind = 'array' | 'boolean' | 'colour' | 'number' | 'object' | 'string' | string[];

/** The properties of each native view, by its name. Those of "*" belong to all others. */
export type PropertyKinds = Record<string, Record<string, Kind | undefined>>;
