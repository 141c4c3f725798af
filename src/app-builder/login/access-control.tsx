import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { accessModes } from '@/api/app/login-config';
import { MenuListRow } from '@/ui/menus/menu-list-row';
import { RemovableChip } from '@/ui/removable-chip';
import { TextField } from '@/ui/text-field';
import { spacing } from '@/ui/theme';

import { type AccessMode, type LoginDraft, settleDomain } from './login-draft';
import { SettingsSection } from './settings-section';

const texts = {
  open: ['app.accessOpen', 'app.accessOpenDesc'],
  domain: ['app.accessDomain', 'app.accessDomainDesc'],
  'existing-only': ['app.accessExistingOnly', 'app.accessExistingOnlyDesc'],
} as const;

interface AccessControlProps {
  draft: LoginDraft;
  onChange: (draft: LoginDraft) => void;
}

/** Who may sign in to the app. */
export function AccessControl({ draft, onChange }: AccessControlProps) {
  const { t } = useTranslation();
  const items = accessModes.map((id) => ({ id, title: t(texts[id][0]), subtitle: t(texts[id][1]) }));
  return (
    <SettingsSection>
      <MenuListRow
        title={t('app.accessControl')}
        icon="shieldCheck"
        items={items}
        selectedId={draft.accessMode}
        onSelect={(id) => onChange({ ...draft, accessMode: id as AccessMode })}
        accessibilityHint={t('app.accessControlHint')}
      />
      {draft.accessMode === 'domain' && <EmailDomains draft={draft} onChange={onChange} />}
    </SettingsSection>
  );
}

function EmailDomains({ draft, onChange }: AccessControlProps) {
  const { t } = useTranslation();
  const { domains, typedDomain = '' } = draft;
  return (
    <View style={styles.domains}>
      {domains.length > 0 && (
        <View style={styles.chips}>
          {domains.map((domain) => (
            <RemovableChip
              key={domain}
              name={`@${domain}`}
              onRemove={() => onChange({ ...draft, domains: domains.filter((one) => one !== domain) })}
            />
          ))}
        </View>
      )}
      <TextField
        aria-label={t('app.accessDomain')}
        placeholder={t('app.domainPlaceholder')}
        keyboardType="url"
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="done"
        blurOnSubmit={false}
        value={typedDomain}
        onChangeText={(text) => onChange({ ...draft, typedDomain: text })}
        onSubmitEditing={() => onChange(settleDomain(draft))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  domains: { gap: spacing.md, paddingHorizontal: spacing.lg, paddingVertical: spacing.md },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
});
