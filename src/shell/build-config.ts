import { appVersion, buildNumber, buildValues } from '@/device/app-info';

export const APP_VERSION = appVersion ?? '0.0.0';
export const APP_BUILD = buildNumber ?? '';

/** Analytics and crash reports are off without a key and an address. */
export const ANALYTICS_KEY = buildValues.analyticsKey ?? '';
export const ANALYTICS_HOST = buildValues.analyticsHost ?? 'https://analytics.orvane.example';
export const CRASH_REPORT_ADDRESS = buildValues.crashReportAddress ?? '';

export const APP_BOUND_DOMAINS = buildValues.appBoundDomains ?? [];

/** Where the domains of published apps lead: one of two labels by an address, any other by a name. */
export const APP_DNS_ADDRESS = buildValues.appDnsAddress ?? '203.0.113.10';
export const APP_DNS_HOST = buildValues.appDnsHost ?? 'cname.orvane.example';

/** Where the logos of outside services are read, if not at the usual place. */
export const LOGO_ORIGIN = buildValues.logoOrigin;

export const HELP_URL = 'https://help.orvane.example';
export const PRIVACY_POLICY_URL = 'https://orvane.example/privacy';
export const TERMS_OF_SERVICE_URL = 'https://orvane.example/terms';
export const SUPPORT_FORM_URL = 'https://orvane.example/support';

/** Tells a hosted web page that it is shown inside the app. */
export const EMBED_QUERY = 'embed=mobile';

/** Developer rows and tools. */
export const DEV_TOOLS = false;

export const formatAppVersion = (version: string, build: string) => (build ? `${version} (${build})` : version);
