import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';

import { spacing, useTheme } from '../theme';
import { useChromeInsets } from './chrome-insets';
import { ChromePage } from './chrome-page';
import { PageTop } from './page-top';

interface GroupedPageProps {
  title: string;
  right?: ReactNode;
  children: ReactNode;
}

/** A page of rows in groups, one below the other. */
export function GroupedPage({ title, right, children }: GroupedPageProps) {
  const { colors } = useTheme();
  const { top, bottom } = useChromeInsets();
  const room = { paddingHorizontal: spacing.lg, paddingTop: top + spacing.lg, paddingBottom: bottom + spacing.lg };
  return (
    <ChromePage style={{ backgroundColor: colors.grouped }}>
      <PageTop title={title} right={right} />
      {/* A phone counts the sheets of its rows as part of it. Without "handled", the first press there only closes the keyboard. */}
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={{ flexGrow: 1, gap: spacing.lg, ...room }}>
        {children}
      </ScrollView>
    </ChromePage>
  );
}
