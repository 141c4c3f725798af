import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { IUserSessionDevice } from '@/api/session/user-session';
import { Icon } from '@/ui/icons/icon';
import { ListRow } from '@/ui/lists/list-row';
import { radius, useTheme } from '@/ui/theme';

import { deviceIcon, deviceLabel } from './device-label';

interface DeviceRowProps {
  device: IUserSessionDevice;
  /** Everything else that is known about the device. Missing facts are left out. */
  facts: (string | false | undefined)[];
  trailing?: ReactNode;
}

export function DeviceRow({ device, facts, trailing }: DeviceRowProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <ListRow
      title={deviceLabel(device, t)}
      numberOfLines={2}
      subtitle={facts.filter(Boolean).join(' · ')}
      subtitleLines={3}
      roomy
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
  icon: { width: 32, height: 32, borderRadius: radius.sm, alignItems: 'center', justifyContent: 'center' },
});
