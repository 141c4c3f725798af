/** The server takes any text of a flag for yes, "false" too: a flag that is off has to stay out of the query. */
export const withoutFalseFlags = (query: object = {}) =>
  Object.fromEntries(Object.entries(query).filter(([, value]) => value !== false));
