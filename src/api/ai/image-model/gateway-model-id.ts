/** Cuts an id at its first slash. The model is empty when there is none. */
export function splitModelId(id: string): { provider: string; model: string } {
  const [provider, ...model] = id.split('/');
  return { provider, model: model.join('/') };
}

/** The gateway knows a provider by another name than the catalogue. */
export function splitGatewayModelId(id: string): { provider: string; model: string } {
  const { provider, model } = splitModelId(id);
  return { provider: provider === 'spacexai' ? 'xai' : provider, model };
}
