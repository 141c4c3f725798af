/**
 * Prepares the marketing parameters of a link for a cookie and reads them back from it. Picking
 * trims and cuts the known parameters and leaves out empty ones. Capping then drops what would
 * make the cookie too long, by order of importance. When the cookie is read, its JSON runs through
 * the same picking step, so stored values get the same checks as fresh ones.
 */
export const SIGNUP_ATTRIBUTION_COOKIE_NAME = 'orvane_attribution';
export const SIGNUP_ATTRIBUTION_COOKIE_MAX_AGE_SECONDS = 90 * 24 * 60 * 60;
export const SIGNUP_ATTRIBUTION_COOKIE_MAX_PAYLOAD_LENGTH = 3000;
export const SIGNUP_ATTRIBUTION_VALUE_MAX_LENGTH = 500;

/** The advertiser's own script sets these two cookies. */
export const META_PIXEL_FBP_COOKIE = '_fbp';
export const META_PIXEL_FBC_COOKIE = '_fbc';

export const SIGNUP_ATTRIBUTION_PARAM_KEYS = [
  'utm_source',
  'utm_medium',
  'utm_campaign',
  'utm_term',
  'utm_content',
  'ref',
  'cta_id',
  'landing_cta_id',
  'gclid',
  'gbraid',
  'wbraid',
  'fbclid',
  'oppref',
] as const;

export type SignupAttributionKey = (typeof SIGNUP_ATTRIBUTION_PARAM_KEYS)[number];
export type SignupAttributionParams = Partial<Record<SignupAttributionKey, string>>;

/** The keys by importance: when the cookie would get too long, the last ones are left out. */
export const SIGNUP_ATTRIBUTION_PRIORITY: readonly SignupAttributionKey[] = [
  'gclid',
  'fbclid',
  'gbraid',
  'wbraid',
  'oppref',
  'utm_source',
  'utm_medium',
  'utm_campaign',
  'ref',
  'utm_term',
  'utm_content',
  'cta_id',
  'landing_cta_id',
];

export interface SignupAttribution {
  params?: SignupAttributionParams;
  fbp?: string;
  fbc?: string;
}

/**
 * Trimming comes before the cut, so outer spaces don't use up the 500 characters. Null and
 * undefined both give undefined.
 */
const cleanValue = (value?: string | null) => value?.trim().slice(0, SIGNUP_ATTRIBUTION_VALUE_MAX_LENGTH);

export function pickSignupAttributionParams(
  get: (key: SignupAttributionKey) => string | null | undefined,
): SignupAttributionParams {
  const params: SignupAttributionParams = {};
  for (const key of SIGNUP_ATTRIBUTION_PARAM_KEYS) {
    const value = cleanValue(get(key));
    if (value) params[key] = value;
  }
  return params;
}

/** Leaves out the values that would make the cookie too long. */
export function capSignupAttributionParams(params: SignupAttributionParams): SignupAttributionParams {
  let capped: SignupAttributionParams = {};
  for (const key of SIGNUP_ATTRIBUTION_PRIORITY) {
    if (!params[key]) continue;
    const longer = { ...capped, [key]: params[key] };
    // The length is measured after percent-encoding, where each quote, brace, colon and comma
    // takes three characters instead of one.
    const payload = encodeURIComponent(JSON.stringify(longer));
    // A value that does not fit is skipped and the loop goes on, so a shorter one of lower
    // priority can still get in.
    if (payload.length <= SIGNUP_ATTRIBUTION_COOKIE_MAX_PAYLOAD_LENGTH) capped = longer;
  }
  return capped;
}

function parseParams(text?: string): SignupAttributionParams | undefined {
  if (!text) return undefined;
  try {
    const stored = JSON.parse(text);
    // Stored values that are not strings are dropped, and the optional chaining lets JSON null
    // count as an empty set.
    const params = pickSignupAttributionParams((key) => (typeof stored?.[key] === 'string' ? stored[key] : undefined));
    return Object.keys(params).length ? params : undefined;
  } catch {
    return undefined;
  }
}

/** What is known of the visit that led to a sign-up. */
export function parseSignupAttributionCookies(
  cookies: Readonly<Record<string, string | undefined>>,
): SignupAttribution | undefined {
  const params = parseParams(cookies[SIGNUP_ATTRIBUTION_COOKIE_NAME]);
  const fbp = cleanValue(cookies[META_PIXEL_FBP_COOKIE]);
  const fbc = cleanValue(cookies[META_PIXEL_FBC_COOKIE]);
  if (!params && !fbp && !fbc) return undefined;
  // Spreading a falsy value adds nothing, so absent parts have no key at all.
  return { ...(params && { params }), ...(fbp && { fbp }), ...(fbc && { fbc }) };
}
