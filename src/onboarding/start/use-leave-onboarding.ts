import { useQueryClient } from '@tanstack/react-query';
import { type Href, useRouter } from 'expo-router';

import { invalidateHome } from '@/data/lists/home-keys';
import { queryKeys } from '@/shell/queries/query-keys';

import { bypassOnboarding, settleOnboarding } from '../gate/settle-onboarding';

/** The ways out of the onboarding. Its screens leave the stack, so "back" does not lead to them. */
export function useLeaveOnboarding() {
  const cache = useQueryClient();
  const router = useRouter();
  const leaveTo = (to: Href) => {
    // The home may have been read before there was a project.
    void invalidateHome(cache, queryKeys.spaces, queryKeys.bases, queryKeys.recentBases);
    if (router.canDismiss()) router.dismissAll();
    router.replace(to);
  };
  return {
    leaveTo,
    /** Opens the home. The user is not led back to the onboarding until the next start. */
    goHome: () => {
      bypassOnboarding();
      leaveTo('/');
    },
    /** The server has no onboarding for this user. */
    skip: () => {
      settleOnboarding(cache, 'skipped');
      leaveTo('/');
    },
  };
}
