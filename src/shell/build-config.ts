import { appVersion, buildNumber, buildValues } from '@/device/app-info';

export const APP_VERSION = appVersion ?? '0.0.0';
export const APP_BUILD = buildNumber ?? '';

/** Without a key there are no analytics, and without an address no crash reports. */
export const ANALYTICS_KEY = buildValues.analyticsKey ?? '';
export const ANALYTICS_HOST = buildValues.analyticsHost || 'https://analytics.orvane.example';
export const CRASH_REPORT_ADDRESS = buildValues.crashReportAddress ?? '';

export const APP_BOUND_DOMAINS = buildValues.appBoundDomains ?? [];

/**
 * The DNS records for the domains of published apps. A domain of two parts, such as "acme.com", has to point to the address,
 * and any other one to the host.
 */
export const APP_DNS_ADDRESS = buildValues.appDnsAddress || '203.0.113.10';
export const APP_DNS_HOST = buildValues.appDnsHost || 'cname.orvane.example';

/** The server for the logos of outside services, if it is not the usual one. */
export const LOGO_ORIGIN = buildValues.logoOrigin || undefined;

export const HELP_URL = buildValues.helpUrl || 'https://help.orvane.example';
export const PRIVACY_POLICY_URL = buildValues.privacyPolicyUrl || 'https://orvane.example/privacy';
export const TERMS_OF_SERVICE_URL = buildValues.termsOfServiceUrl || 'https://orvane.example/terms';
export const SUPPORT_FORM_URL = buildValues.supportFormUrl || 'https://orvane.example/support';

/** A hosted web page gets this in its address, so that it knows that it is shown inside the app. */
export const EMBED_QUERY = 'embed=mobile';

/** Whether rows and tools for developers are shown. */
export const DEV_TOOLS = false;

export const formatAppVersion = (version: string, build: string) => (build ? `${version} (${build})` : version);
