import * as Application from 'expo-application';
import Constants from 'expo-constants';
import * as Device from 'expo-device';

/** The values that the build was given (see app.config.ts). */
export interface IBuildValues {
  serverUrl?: string;
  appBoundDomains?: string[];
  analyticsKey?: string;
  analyticsHost?: string;
  crashReportAddress?: string;
}

export const buildValues: IBuildValues = Constants.expoConfig?.extra ?? {};
export const appVersion = Constants.expoConfig?.version;
export const buildNumber = Application.nativeBuildVersion ?? undefined;
export const osVersion = Device.osVersion ?? undefined;
export const deviceModel = Device.modelName ?? undefined;

/** Whether requests may name their sender in "User-Agent". */
export const setsUserAgent = true;
