import { useRouter } from 'expo-router';

import { Centered } from '@/ui/centered';
import { ChromePage } from '@/ui/chrome/chrome-page';
import { useTheme } from '@/ui/theme';

/**
 * Shows one centred announcement on a page marked `bare`. Its action goes back in the router's
 * history, so the page expects to have been opened from another one.
 */
export function ChromeNewsPage() {
  const router = useRouter();
  const { colors } = useTheme();
  return (
    <ChromePage bare style={{ backgroundColor: colors.surfaceRaised }}>
      <Centered
        title="Routines can now wait for an event"
        message="This page declares no bars, so nothing stands over it."
        actionTitle="Continue"
        onAction={() => router.back()}
      />
    </ChromePage>
  );
}
