import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { growsWithText } from '@/device/keyboard/growing-input';
import { keepsFocus } from '@/device/keyboard/keeps-focus';
import { TextInput } from '@/device/views/text-input';
import { Button } from '@/ui/button';
import { ListGroup } from '@/ui/lists/list-group';
import { RemovableChip } from '@/ui/removable-chip';
import { fontSize, spacing, useTheme } from '@/ui/theme';

import type { EmailDraft } from './email-draft';
import { RoleRow } from './role-row';

interface EmailInviteCardProps {
  draft: EmailDraft;
  disabled: boolean;
  sending: boolean;
  roleLabel: string;
  onPickRole: () => void;
  onSend: () => void;
}

export function EmailInviteCard({ draft, disabled, sending, roleLabel, onPickRole, onSend }: EmailInviteCardProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { emails, text, recipients } = draft;
  return (
    <ListGroup>
      <View style={styles.field}>
        {emails.map((email) => (
          <RemovableChip key={email} name={email} onRemove={() => draft.remove(email)} />
        ))}
        {/* The field has several lines. Otherwise the line breaks of a pasted list would be lost, and its addresses
            joined. */}
        <TextInput
          multiline
          aria-label={t('invite.emailPlaceholder')}
          placeholder={t('invite.emailPlaceholder')}
          placeholderTextColor={colors.muted}
          selectionColor={colors.accent}
          keyboardType="email-address"
          autoCapitalize="none"
          autoCorrect={false}
          editable={!disabled}
          value={text}
          onChangeText={draft.type}
          onBlur={draft.commit}
          style={[styles.input, growsWithText, { color: colors.text }]}
        />
      </View>
      {/* The field keeps its focus when one of the next two rows is pressed. Otherwise the typed text would become a chip
          at that moment, and move them away from under the finger. */}
      <View {...keepsFocus}>
        <RoleRow label={roleLabel} onPress={onPickRole} />
      </View>
      <View {...keepsFocus} style={styles.button}>
        <Button title={t('invite.send')} disabled={disabled || !recipients.length} loading={sending} onPress={onSend} />
      </View>
    </ListGroup>
  );
}

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.md,
  },
  input: {
    flexGrow: 1,
    flexBasis: 180,
    minHeight: 32,
    maxHeight: 120,
    padding: 0,
    paddingVertical: 6,
    fontSize: fontSize.body,
    // The cursor already shows the focus.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  button: { padding: spacing.lg },
});
