import Constants from 'expo-constants';

import type { BuildValues } from './app-info';

const extra: BuildValues = Constants.expoConfig?.extra ?? {};

// The page comes from the server that it talks to: only there does the session cookie work.
export const buildValues: BuildValues = { ...extra, serverUrl: window.location.origin };
export const appVersion = Constants.expoConfig?.version;
export const buildNumber = undefined;
export const osVersion = undefined;
export const deviceModel = undefined;

/** A browser keeps this header for itself. */
export const setsUserAgent = false;
