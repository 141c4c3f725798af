import { useTranslation } from 'react-i18next';

import { ListRow, ListValue } from '@/ui/lists/list-row';

/** Shows the role that new people get. A press lets the user choose another one. */
export function RoleRow({ label, onPress }: { label: string; onPress: () => void }) {
  const { t } = useTranslation();
  return <ListRow compact title={t('invite.role')} trailing={<ListValue text={`${label} ⌄`} />} onPress={onPress} />;
}
