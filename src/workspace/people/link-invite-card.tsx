import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Button } from '@/ui/button';
import { ListGroup } from '@/ui/lists/list-group';
import { fontSize, spacing, useTheme } from '@/ui/theme';

import { RoleRow } from './role-row';

interface LinkInviteCardProps {
  allowed: boolean;
  creating: boolean;
  roleLabel: string;
  onPickRole: () => void;
  onCreate: () => void;
}

export function LinkInviteCard({ allowed, creating, roleLabel, onPickRole, onCreate }: LinkInviteCardProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <ListGroup>
      <RoleRow label={roleLabel} onPress={onPickRole} />
      <View style={styles.creation}>
        <Button title={t('invite.createLink')} disabled={!allowed} loading={creating} onPress={onCreate} />
        {!allowed && <Text style={[styles.note, { color: colors.muted }]}>{t('invite.noLinkPermission')}</Text>}
      </View>
    </ListGroup>
  );
}

const styles = StyleSheet.create({
  creation: { padding: spacing.md, gap: spacing.sm },
  note: { fontSize: fontSize.caption, textAlign: 'center' },
});
