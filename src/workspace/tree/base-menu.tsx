import { useRouter } from 'expo-router';
import Lock from 'lucide-react-native/icons/lock';
import Recycle from 'lucide-react-native/icons/recycle';
import Trash from 'lucide-react-native/icons/trash-2';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, ScrollView, StyleSheet } from 'react-native';

import { useDeleteBase } from '@/data/bases/use-delete-base';
import { askBeforeLoss } from '@/shell/ask-before';
import { toNativeRoute } from '@/shell/navigation/routes';
import { ListGroup } from '@/ui/lists/list-group';
import { ListRow } from '@/ui/lists/list-row';
import { Sheet, useAfterSheetClosed } from '@/ui/sheets/sheet';
import { spacing, useTheme } from '@/ui/theme';
import { useSingleAction } from '@/ui/use-single-action';

import type { ChatOrigin } from './use-open-node';

const ICON = 20;

interface BaseMenuProps {
  baseId: string;
  name?: string;
  rights?: Partial<Record<string, boolean>>;
  origin?: ChatOrigin;
  visible: boolean;
  onClose: () => void;
}

/** Whether the menu has any entry for a user with these rights. */
export const hasBaseMenu = (rights: BaseMenuProps['rights']) =>
  Boolean(rights?.['base|authority_matrix_config'] || rights?.['base|delete']);

export function BaseMenu({ baseId, name = '', rights, origin, visible, onClose }: BaseMenuProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const router = useRouter();
  const { mutateAsync: deleteBase } = useDeleteBase();
  const { busy: isDeleting, run } = useSingleAction();
  const { runAfterClose, onClosed } = useAfterSheetClosed(onClose);

  const openPage = (page: string) => () =>
    runAfterClose(() => router.push(toNativeRoute(`/base/${baseId}/${page}`, origin)));
  const leaveBase = () => (router.canDismiss() ? router.dismissAll() : router.replace('/'));
  const remove = async () => {
    await deleteBase(baseId);
    runAfterClose(leaveBase);
  };
  const confirmDelete = () =>
    askBeforeLoss(t('tree.deleteProject'), t('tree.deleteProjectConfirm', { name }), t('common.delete'), () =>
      run(remove),
    );

  const whileThere = (onPress: () => void) => (isDeleting ? { style: styles.inert, disabled: true } : { onPress });

  return (
    <Sheet
      visible={visible}
      surface="grouped"
      title={name}
      dismissible={!isDeleting}
      onClose={onClose}
      onClosed={onClosed}
    >
      <ScrollView style={styles.page} contentContainerStyle={styles.groups}>
        <ListGroup>
          {rights?.['base|authority_matrix_config'] && (
            <ListRow
              variant="menu"
              chevron
              title={t('tree.authorityMatrix')}
              leading={<Lock size={ICON} color={colors.text} />}
              {...whileThere(openPage('authority-matrix'))}
            />
          )}
          {rights?.['base|delete'] && (
            <ListRow
              variant="menu"
              chevron
              title={t('tree.trash')}
              leading={<Recycle size={ICON} color={colors.text} />}
              {...whileThere(openPage('trash'))}
            />
          )}
        </ListGroup>
        {rights?.['base|delete'] && (
          <ListGroup>
            <ListRow
              variant="menu"
              destructive
              title={t('tree.deleteProject')}
              leading={<Trash size={ICON} color={colors.danger} />}
              trailing={isDeleting && <ActivityIndicator size="small" color={colors.muted} />}
              disabled={isDeleting}
              onPress={confirmDelete}
            />
          </ListGroup>
        )}
      </ScrollView>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 0, flexShrink: 1 },
  inert: { opacity: 0.5 },
  groups: { gap: spacing.lg, paddingHorizontal: spacing.lg, paddingTop: spacing.sm },
});
