/** The JSON schema of an event's parameters. It comes from an outside catalogue, and may be written in an older way. */
type ParamsSchema = Record<string, unknown>;

/** The schema of each parameter, by its name. */
export function getConnectorEventParamSchemas(config?: ParamsSchema): Record<string, unknown> {
  const properties = config?.properties;
  return properties && typeof properties === 'object' && !Array.isArray(properties) ? { ...properties } : {};
}

/** The names of the parameters that must be given. */
export const getConnectorEventRequiredParams = (config?: ParamsSchema): string[] =>
  Array.isArray(config?.required) ? config.required : [];
