import { Link } from 'expo-router';
import { ScrollView } from 'react-native';

import { fontSize, spacing, useTheme } from '@/ui/theme';

import { pages } from './pages';

export function PageList() {
  const { colors } = useTheme();
  return (
    <ScrollView contentContainerStyle={{ padding: spacing.xl }}>
      {pages.map(([path, title]) => (
        <Link
          key={path}
          href={`/${path}` as '/'}
          style={{ paddingVertical: spacing.md, color: colors.text, fontSize: fontSize.body }}
        >
          {title}
        </Link>
      ))}
    </ScrollView>
  );
}
