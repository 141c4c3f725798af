import Constants from 'expo-constants';

import type { BuildValues } from './app-info';

const extra: BuildValues = Constants.expoConfig?.extra ?? {};

// The client talks to the server that its page came from, because the session cookie works only there.
export const buildValues: BuildValues = { ...extra, serverUrl: window.location.origin };
export const appVersion = Constants.expoConfig?.version;
export const buildNumber = undefined;
export const osVersion = undefined;
export const deviceModel = undefined;

/** A browser lets no page set the header "User-Agent". */
export const setsUserAgent = false;
