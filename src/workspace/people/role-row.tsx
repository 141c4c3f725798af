import { useTranslation } from 'react-i18next';

import { ListRow, ListValue } from '@/ui/lists/list-row';

/** The role that new people get, and the way to another one. */
export function RoleRow({ label, onPress }: { label: string; onPress: () => void }) {
  const { t } = useTranslation();
  return <ListRow compact title={t('invite.role')} trailing={<ListValue text={`${label} ⌄`} />} onPress={onPress} />;
}
