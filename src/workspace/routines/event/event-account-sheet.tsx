import { useTranslation } from 'react-i18next';
import { ScrollView, Text } from 'react-native';

import type { IConnectionVo } from '@/api/credential/connection';
import { ServiceLogo } from '@/connectors/service-logo';
import { Centered } from '@/ui/centered';
import { Icon } from '@/ui/icons/icon';
import { ListRow } from '@/ui/lists/list-row';
import { ReadFailure, type ReadFailureProps } from '@/ui/read-failure';
import { Sheet } from '@/ui/sheets/sheet';
import { fontSize, spacing, useTheme } from '@/ui/theme';

interface EventAccountSheetProps {
  visible: boolean;
  onClose: () => void;
  onClosed: () => void;
  appName: string;
  connections: IConnectionVo[];
  loading: boolean;
  /** Why the list of accounts could not be read. */
  failure?: ReadFailureProps;
  /** The account that the routine listens with now. */
  currentCredentialId?: string;
  onPick: (credentialId: string) => void;
  onConnect: () => void;
}

/** Asks with which of the user's accounts a routine listens. */
export function EventAccountSheet({
  visible,
  onClose,
  onClosed,
  appName,
  connections,
  loading,
  failure,
  currentCredentialId,
  onPick,
  onConnect,
}: EventAccountSheetProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <Sheet
      visible={visible}
      title={t('routine.event.account')}
      maxHeightRatio={0.7}
      onClose={onClose}
      onClosed={onClosed}
    >
      <ScrollView>
        {loading && <Centered loading />}
        {failure && <ReadFailure {...failure} />}
        {!loading && !failure && connections.length === 0 && (
          <Text style={{ padding: spacing.lg, color: colors.muted, fontSize: fontSize.caption }}>
            {t('routine.event.noAccounts', { app: appName })}
          </Text>
        )}
        {connections.map(({ id, name, provider, source }) => (
          <ListRow
            key={id}
            title={name}
            selected={id === currentCredentialId}
            leading={<ServiceLogo service={{ slug: provider, name, source }} size={22} />}
            onPress={() => onPick(id)}
          />
        ))}
        <ListRow
          title={t('routine.event.connectNew')}
          leading={<Icon name="plus" size={22} color={colors.text} />}
          onPress={onConnect}
        />
      </ScrollView>
    </Sheet>
  );
}
