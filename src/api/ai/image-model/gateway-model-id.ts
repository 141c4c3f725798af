/** Splits an id at its first slash. Without a slash, `model` is empty. */
export function splitModelId(id: string): { provider: string; model: string } {
  const [provider, ...model] = id.split('/');
  return { provider, model: model.join('/') };
}

/** Gives the provider the name that it has in the catalogue, which may differ from that in the gateway. */
export function splitGatewayModelId(id: string): { provider: string; model: string } {
  const { provider, model } = splitModelId(id);
  return { provider: provider === 'spacexai' ? 'xai' : provider, model };
}
