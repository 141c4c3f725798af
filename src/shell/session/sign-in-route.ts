import type { IPublicSettingVo } from '@/api/admin/get-public-setting';

import { fetchPublicSetting } from './public-setting';

export type SignInProvider = 'google' | 'apple' | 'github' | 'email' | 'oidc';

/** How the user can sign in: in the system's browser, on the server's login page in a web view, or not at all. */
type SignInRoute = 'browser' | 'web' | 'unsupported';

export type SignInSetting = Pick<IPublicSettingVo, 'mobileAuthExchange'>;

export const supportsBrowserSignIn = (setting?: SignInSetting) => Boolean(setting?.mobileAuthExchange);

export function signInRoute(setting: SignInSetting | undefined, platform: string): SignInRoute {
  if (supportsBrowserSignIn(setting)) return 'browser';
  return platform === 'ios' ? 'unsupported' : 'web';
}

/** Finds out how the user can sign in. Asks the server for its settings if they are not given. */
export async function resolveSignInRoute(
  setting: SignInSetting | undefined,
  platform: string,
  fetch: () => Promise<SignInSetting> = fetchPublicSetting,
): Promise<SignInRoute> {
  if (setting) return signInRoute(setting, platform);
  const fetched = await fetch().catch((error) => {
    if (platform === 'ios') throw error;
    return undefined;
  });
  return signInRoute(fetched, platform);
}
