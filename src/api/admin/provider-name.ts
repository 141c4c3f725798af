/** Stands in the model keys of the models that the instance itself offers. */
export const INSTANCE_PROVIDER_NAME = 'orvane';

/** Begins the names of providers whose key a customer brought. */
export const BYOK_PROVIDER_NAME_PREFIX = 'byok-';

const RESERVED_PROVIDER_NAMES = [INSTANCE_PROVIDER_NAME];

export const isReservedAIProviderName = (name = '') => RESERVED_PROVIDER_NAMES.includes(name.trim().toLowerCase());
