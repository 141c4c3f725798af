import type { IUserMeVo } from '@/api/auth/user-me';
import type { LOCALES } from '@/core/locales';

import { DEFAULT_SERVER_URL } from '../server-url';

/** What stays on the device whoever is signed in. */
interface DevicePrefs {
  /** Empty while neither the build nor the user names a server. */
  serverUrl: string;
  appearance: 'system' | 'light' | 'dark';
  language: 'system' | (typeof LOCALES)[number];
  homeFilter: 'all' | 'apps' | 'routines';
  welcomeTour: { done: boolean; card: number; seen: number[] };
  /** The consent version accepted for each server origin. */
  aiConsent: Record<string, number>;
  /** The notifications whose tap has led somewhere. */
  followedTaps: string[];
  /** By which the server knows this device: whoever signs in next takes the place of the last one. */
  pushDeviceId: string | undefined;
}

/** What goes with the signed-in account. */
interface AccountPrefs {
  currentSpaceId: string | undefined;
  lastBaseId: string | undefined;
  collapsedBaseIds: string[];
  /** The open nodes of each base's tree. */
  expandedNodeIds: Record<string, string[]>;
  /** The node last visited in each base. */
  currentNodeIds: Record<string, string>;
  /** When each chat was last opened. */
  lastOpenedAt: Record<string, string>;
  /** Chats that were never opened count as unread only if they changed after this time. */
  unreadBaseline: string | undefined;
  selectedModel: string | undefined;
  selectedEffort: string | undefined;
  lastUser: IUserMeVo | undefined;
  pushPrimed: boolean | undefined;
  onboardingVerdict: 'pending' | 'in_progress' | 'done' | 'skipped' | 'failed' | 'ineligible' | 'control' | undefined;
  onboardingDraft: { scenario?: string; forms?: Record<string, unknown>; custom?: string } | undefined;
  /** The base made for the scenario guide. */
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
