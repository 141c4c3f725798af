import type { SignInProvider } from '@/shell/session/sign-in-route';

interface SignInSetting {
  socialAuthProviders?: string[];
  passwordLoginDisabled?: boolean;
}

const SOCIAL: SignInProvider[] = ['google', 'apple', 'github'];

/** The ways in that a server offers. One that names none leaves the choice to its own page. */
export function signInChoices({ socialAuthProviders: offered, passwordLoginDisabled }: SignInSetting = {}) {
  const other: SignInProvider[] = [];
  if (offered && !passwordLoginDisabled) other.push('email');
  if (offered?.includes('oidc')) other.push('oidc');
  return { social: SOCIAL.filter((provider) => offered?.includes(provider)), other, onPageOnly: !offered };
}
