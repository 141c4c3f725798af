import * as Application from 'expo-application';
import Constants from 'expo-constants';
import * as Device from 'expo-device';

/** The values that the build was given (see app.config.ts). */
export interface BuildValues {
  serverUrl?: string;
  hostedServerUrl?: string;
  hostedDomains?: string[];
  helpUrl?: string;
  privacyPolicyUrl?: string;
  termsOfServiceUrl?: string;
  supportFormUrl?: string;
  appBoundDomains?: string[];
  analyticsKey?: string;
  analyticsHost?: string;
  crashReportAddress?: string;
  appDnsAddress?: string;
  appDnsHost?: string;
  logoOrigin?: string;
}

export const buildValues: BuildValues = Constants.expoConfig?.extra ?? {};
export const appVersion = Constants.expoConfig?.version;
export const buildNumber = Application.nativeBuildVersion ?? undefined;

// Both values are sent in headers, which take ASCII only.
const inAscii = (text: string | null) => text?.replace(/[^ -~]+/g, '').trim() || undefined;
export const osVersion = inAscii(Device.osVersion);
export const deviceModel = inAscii(Device.modelName);

/** Whether requests may name their sender in "User-Agent". */
export const setsUserAgent = true;
