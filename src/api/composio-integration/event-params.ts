/** The JSON schema for the parameters of an event. Outside services write it, in part in older forms of JSON schema. */
type ParamsSchema = Record<string, unknown>;

/** The schema of each parameter by its name. */
export function getConnectorEventParamSchemas(config?: ParamsSchema): Record<string, unknown> {
  const properties = config?.properties;
  return properties && typeof properties === 'object' && !Array.isArray(properties) ? { ...properties } : {};
}

/** The names of the required parameters. */
export const getConnectorEventRequiredParams = (config?: ParamsSchema): string[] =>
  Array.isArray(config?.required) ? config.required : [];
