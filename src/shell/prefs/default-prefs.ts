import type { IUserMeVo } from '@/api/auth/user-me';
import type { LOCALES } from '@/core/locales';

import { DEFAULT_SERVER_URL } from '../server-url';

/** Preferences of the device, which stay when somebody else signs in. */
interface DevicePrefs {
  /** Empty if neither the build nor the user has named a server. */
  serverUrl: string;
  appearance: 'system' | 'light' | 'dark';
  language: 'system' | (typeof LOCALES)[number];
  homeFilter: 'all' | 'apps' | 'routines';
  welcomeTour: { done: boolean; card: number; seen: number[] };
  /** The version of the consent that the user has accepted, for each server. */
  aiConsent: Record<string, number>;
  /** Notifications that the user has tapped and that have opened a screen. */
  followedTaps: string[];
  /**
   * The id of this device on the server. It stays when another user signs in, so that this user takes the place of the last
   * one.
   */
  pushDeviceId: string | undefined;
}

/** Preferences of the signed-in account, which are forgotten with it. */
interface AccountPrefs {
  currentSpaceId: string | undefined;
  lastBaseId: string | undefined;
  collapsedBaseIds: string[];
  /** For each base, the nodes whose contents the tree shows. */
  expandedNodeIds: Record<string, string[]>;
  /** For each base, the node that the user visited last. */
  currentNodeIds: Record<string, string>;
  /** For each chat, the time when the user last opened it. */
  lastOpenedAt: Record<string, string>;
  /** A chat that is not among those counts as unread only if it has changed after this time. */
  unreadBaseline: string | undefined;
  selectedModel: string | undefined;
  selectedEffort: string | undefined;
  lastUser: IUserMeVo | undefined;
  pushPrimed: boolean | undefined;
  onboardingVerdict: 'pending' | 'in_progress' | 'done' | 'skipped' | 'failed' | 'ineligible' | 'control' | undefined;
  onboardingDraft: { scenario?: string; forms?: Record<string, unknown>; custom?: string } | undefined;
  /** The base that was made for the scenario guide. */
  scenarioGuideProject: string | undefined;
}

export type Prefs = DevicePrefs & AccountPrefs;

export const deviceDefaults: DevicePrefs = {
  serverUrl: DEFAULT_SERVER_URL ?? '',
  appearance: 'system',
  language: 'system',
  homeFilter: 'all',
  welcomeTour: { done: false, card: 0, seen: [] },
  aiConsent: {},
  followedTaps: [],
  pushDeviceId: undefined,
};

export const accountDefaults: AccountPrefs = {
  currentSpaceId: undefined,
  lastBaseId: undefined,
  collapsedBaseIds: [],
  expandedNodeIds: {},
  currentNodeIds: {},
  lastOpenedAt: {},
  unreadBaseline: undefined,
  selectedModel: undefined,
  selectedEffort: undefined,
  lastUser: undefined,
  pushPrimed: undefined,
  onboardingVerdict: undefined,
  onboardingDraft: undefined,
  scenarioGuideProject: undefined,
};
