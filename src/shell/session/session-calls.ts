import { createMobileWebSessionCode, getMobileWebSessionUrl } from '@/api/auth/mobile';
import { signout } from '@/api/auth/signout';
import { type IUserMeVo, userMe } from '@/api/auth/user-me';

/** Fails for whatever else answers at the server's address. */
export async function fetchMe(): Promise<IUserMeVo> {
  const { data } = await userMe();
  if (!data?.id) throw new Error('This is not the answer of an Orvane server');
  return data;
}

export const signOutRemote = async () => void (await signout());

/** An address that signs the web view in that opens it, and leads on to a page. It works once. */
export async function createWebSessionUrl(serverUrl: string, redirect?: string): Promise<string> {
  const { data } = await createMobileWebSessionCode();
  return getMobileWebSessionUrl(serverUrl, data.code, redirect);
}
