import { StyleSheet, View } from 'react-native';

import { HomeSidebar } from '@/home/home-sidebar';
import { ColumnWidthProvider } from '@/ui/layout';
import { useTheme } from '@/ui/theme';

/** What stands left of the stack of screens in a wide window. */
export function SideColumn({ width, hidden }: { width: number; hidden: boolean }) {
  const { colors } = useTheme();
  return (
    <View style={{ flexDirection: 'row', display: hidden ? 'none' : 'flex' }}>
      <ColumnWidthProvider value={width}>
        <HomeSidebar width={width} />
      </ColumnWidthProvider>
      <View style={{ width: StyleSheet.hairlineWidth, backgroundColor: colors.border }} />
    </View>
  );
}
