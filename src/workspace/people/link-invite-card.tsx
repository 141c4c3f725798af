import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/ui/button';
import { ListGroup } from '@/ui/lists/list-group';
import { Note } from '@/ui/note';
import { spacing } from '@/ui/theme';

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
  return (
    <ListGroup>
      <RoleRow label={roleLabel} onPress={onPickRole} />
      <View style={styles.creation}>
        <Button title={t('invite.createLink')} disabled={!allowed} loading={creating} onPress={onCreate} />
        {!allowed && <Note text={t('invite.noLinkPermission')} />}
      </View>
    </ListGroup>
  );
}

const styles = StyleSheet.create({
  creation: { padding: spacing.lg },
});
