import { Link } from 'expo-router';
import { useTranslation } from 'react-i18next';

import { useSessionStore } from '@/shell/session/session-store';
import { Centered } from '@/ui/centered';
import { Screen } from '@/ui/screen';
import { fontSize, useTheme } from '@/ui/theme';

export function NotFoundScreen() {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const signedIn = useSessionStore(({ status }) => status === 'signedIn');
  return (
    <Screen>
      <Centered title={t('common.notFound')} />
      <Link
        href={signedIn ? '/' : '/login'}
        // Otherwise this screen would stay in the stack, and show again when the screens above it go, as after signing in or
        // out.
        dismissTo
        style={{ color: colors.link, fontSize: fontSize.body, textAlign: 'center', padding: 14, paddingBottom: 48 }}
      >
        {t('common.goHome')}
      </Link>
    </Screen>
  );
}
