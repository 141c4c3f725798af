import { type Href, useRouter } from 'expo-router';

/** Goes on elsewhere, and leaves nothing of the onboarding to come back to. */
export function useLeaveOnboarding() {
  const router = useRouter();
  return (to: Href) => {
    if (router.canDismiss()) router.dismissAll();
    router.replace(to);
  };
}
