import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { IUserSessionDevice } from '@/api/session/user-session';
import { Icon } from '@/ui/icons/icon';
import { ListRow } from '@/ui/lists/list-row';
import { fontSize, radius, useTheme } from '@/ui/theme';

import { deviceIcon, deviceLabel } from './device-label';

interface DeviceRowProps {
  device: IUserSessionDevice;
  /** What else is known; what is missing leaves no gap. */
  facts: (string | false | undefined)[];
  trailing?: ReactNode;
}

export function DeviceRow({ device, facts, trailing }: DeviceRowProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <ListRow
      title={deviceLabel(device, t)}
      subtitle={
        <Text numberOfLines={2} style={[styles.facts, { color: colors.muted }]}>
          {facts.filter(Boolean).join(' · ')}
        </Text>
      }
      leading={
        <View style={[styles.icon, { backgroundColor: colors.surfaceRaised }]}>
          <Icon name={deviceIcon(device)} size={18} color={colors.muted} />
        </View>
      }
      trailing={trailing}
    />
  );
}

const styles = StyleSheet.create({
  facts: { fontSize: fontSize.caption, textAlign: 'left' },
  icon: { width: 32, height: 32, borderRadius: radius.sm, alignItems: 'center', justifyContent: 'center' },
});
