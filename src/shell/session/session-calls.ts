import { createMobileWebSessionCode, getMobileWebSessionUrl } from '@/api/auth/mobile';
import { signout } from '@/api/auth/signout';
import { type IUserMeVo, userMe } from '@/api/auth/user-me';

/** Reads the signed-in user. Fails if something else than an Orvane server has answered. */
export async function fetchMe(): Promise<IUserMeVo> {
  const { data } = await userMe();
  if (!data?.id) throw new Error('This is not the answer of an Orvane server');
  return data;
}

export const signOutRemote = async () => void (await signout());

/**
 * Makes an address that works once: a web view that opens it is signed in and then led to the page `redirect`. Only outside
 * callers need one.
 */
export async function createWebSessionUrl(serverUrl: string, redirect?: string): Promise<string> {
  const { data } = await createMobileWebSessionCode();
  return getMobileWebSessionUrl(serverUrl, data.code, redirect);
}
