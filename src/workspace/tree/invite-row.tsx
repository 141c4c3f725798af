import { useRouter } from 'expo-router';
import { useTranslation } from 'react-i18next';

import { Icon } from '@/ui/icons/icon';
import { ListGroup } from '@/ui/lists/list-group';
import { ListRow, ListValue } from '@/ui/lists/list-row';
import { useTheme } from '@/ui/theme';

import { baseInviteAdapter } from '../people/invite-adapter';
import { useCollaborators } from '../people/use-invites';

/** Shows the number of people in a base, and leads to the screen that manages them. */
export function InviteRow({ baseId }: { baseId: string }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const router = useRouter();
  const { data: members } = useCollaborators(baseInviteAdapter(baseId), '');
  return (
    <ListGroup>
      <ListRow
        variant="menu"
        chevron
        title={t('tree.invite')}
        numberOfLines={2}
        leading={<Icon name="userPlus" size={20} color={colors.text} />}
        trailing={members && <ListValue text={t('tree.members', { count: members.total })} />}
        onPress={() => router.push({ pathname: '/base/[baseId]/invite', params: { baseId } })}
      />
    </ListGroup>
  );
}
