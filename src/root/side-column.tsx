import { StyleSheet, View } from 'react-native';

import { HomeSidebar } from '@/home/home-sidebar';
import { ColumnWidthProvider } from '@/ui/layout';
import { useTheme } from '@/ui/theme';

/** What stands left of the stack of screens in a wide window. */
export function SideColumn({ width, hidden }: { width: number; hidden: boolean }) {
  const { colors } = useTheme();
  return (
    // Android keeps the view while it is hidden. Otherwise the lists in it would leave the window each time.
    <View collapsable={false} style={{ flexDirection: 'row', display: hidden ? 'none' : 'flex' }}>
      <ColumnWidthProvider value={width}>
        <HomeSidebar width={width} />
      </ColumnWidthProvider>
      <View style={{ width: StyleSheet.hairlineWidth, backgroundColor: colors.border }} />
    </View>
  );
}
