/** The name of the provider in the keys of all models that the instance itself offers. */
export const INSTANCE_PROVIDER_NAME = 'orvane';

/** The names of providers begin like this when a customer has brought the API key. */
export const BYOK_PROVIDER_NAME_PREFIX = 'byok-';

const RESERVED_PROVIDER_NAMES = [INSTANCE_PROVIDER_NAME];

export const isReservedAIProviderName = (name = '') => RESERVED_PROVIDER_NAMES.includes(name.trim().toLowerCase());
