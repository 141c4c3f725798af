/**
 * Settings for the affiliate cookie, which lives 60 days, or 5,184,000 seconds.
 */
export const AFFILIATE_COOKIE_NAME = 'orvane_affiliate_via';
export const AFFILIATE_COOKIE_MAX_AGE_SECONDS = 60 * 24 * 60 * 60;
export const AFFILIATE_VIA_MAX_LENGTH = 500;
