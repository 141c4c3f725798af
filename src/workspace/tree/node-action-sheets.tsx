import Copy from 'lucide-react-native/icons/copy';
import Folder from 'lucide-react-native/icons/folder';
import FolderInput from 'lucide-react-native/icons/folder-input';
import FolderOpen from 'lucide-react-native/icons/folder-open';
import Pen from 'lucide-react-native/icons/pen';
import Plus from 'lucide-react-native/icons/plus';
import Trash from 'lucide-react-native/icons/trash-2';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';

import type { IBaseNodeVo } from '@/api/base-node/base-node';
import { chipName } from '@/composer/marker/chip-name';
import { withoutIsolates } from '@/device/text-direction';
import { askBeforeLoss } from '@/shell/ask-before';
import { shorten } from '@/shell/shorten';
import { CardSwitch } from '@/ui/card-switch';
import { ListGroup } from '@/ui/lists/list-group';
import { ListRow } from '@/ui/lists/list-row';
import { Portions } from '@/ui/portions';
import { Sheet } from '@/ui/sheets/sheet';
import { useSheetState } from '@/ui/sheets/use-sheet-state';
import { spacing, useTheme } from '@/ui/theme';
import { useLast } from '@/ui/use-last';

import { moveTargetFolders } from './moves';
import { NameForm } from './name-form';
import { descendantsOf, isFolder } from './tree-rows';

export type NodeAction = 'create' | 'rename' | 'duplicate' | 'delete' | 'move';

export type Naming = Extract<NodeAction, 'rename' | 'duplicate'>;

/** The key under which a typed name is kept until the node or its copy has this name. */
export const namePlace = ({ id }: IBaseNodeVo, naming: Naming) => `${id} ${naming}`;

/** `value` is the new name, or the id of the folder to which the node moves. For a move to the top level it is undefined. */
export type RunNodeAction = (action: NodeAction, node: IBaseNodeVo, value?: string) => void;

interface NodeActionSheetsProps {
  /** The menu is open as long as this is set. */
  node?: IBaseNodeVo;
  /** The ids of what the user knows to be in the node. Whatever else is there is named before the node is deleted. */
  known?: ReadonlySet<string>;
  nodes: IBaseNodeVo[];
  maxFolderDepth: number;
  onClose: () => void;
  onClosed?: () => void;
  onAction: RunNodeAction;
}

const ICON = 20;
/** The number of folders that are listed at first. */
const FOLDERS = 100;

/** The menu of a node, with its further pages. */
export function NodeActionSheets(props: NodeActionSheetsProps) {
  const { node, known, nodes, maxFolderDepth, onClose, onClosed, onAction } = props;
  const { t } = useTranslation();
  const [page, setPage] = useSheetState<'menu' | 'rename' | 'duplicate' | 'move'>(node !== undefined, 'menu');
  /** Whether the chosen action has begun, while the menu is still closing. */
  const [isActing, setActing] = useSheetState(node !== undefined, false);
  const shown = useLast(node);

  const titles = {
    menu: shown?.resourceMeta.name,
    rename: t('common.rename'),
    duplicate: t('tree.duplicate'),
    move: t('tree.moveTo'),
  };

  /** Runs an action and closes the menu. While the menu is closing, further presses do nothing. */
  const finish = (...[action, value]: [NodeAction, string?] | []) => {
    if (!node) return;
    if (action) {
      setActing(true);
      onAction(action, node, value);
    }
    onClose();
  };

  const backToMenu = () => setPage('menu');
  const pageOf = (target: IBaseNodeVo) => {
    const { name } = target.resourceMeta;
    switch (page) {
      case 'menu':
        return <ActionList node={target} known={known} nodes={nodes} onPage={setPage} onAction={finish} />;
      case 'rename':
        return (
          <NameForm
            place={namePlace(target, 'rename')}
            name={name}
            action={t('common.save')}
            busy={isActing}
            onSubmit={(text) => (text && text !== name ? finish('rename', text) : finish())}
            onCancel={backToMenu}
          />
        );
      case 'duplicate':
        return (
          <NameForm
            place={namePlace(target, 'duplicate')}
            name={withoutIsolates(t('tree.duplicateName', { name }))}
            action={t('tree.duplicate')}
            busy={isActing}
            allowsEmpty
            onSubmit={(text) => finish('duplicate', text || undefined)}
            onCancel={backToMenu}
          />
        );
      case 'move':
        return (
          <PlaceList
            parentId={target.parentId || undefined}
            folders={moveTargetFolders(nodes, target, maxFolderDepth)}
            onPick={(folderId) => (folderId === (target.parentId || undefined) ? finish() : finish('move', folderId))}
          />
        );
    }
  };

  return (
    <Sheet visible={node !== undefined} surface="grouped" title={titles[page]} onClose={onClose} onClosed={onClosed}>
      <CardSwitch id={page} direction={page === 'menu' ? 'back' : 'forward'} style={styles.page}>
        {shown && pageOf(shown)}
      </CardSwitch>
    </Sheet>
  );
}

interface ActionListProps extends Pick<NodeActionSheetsProps, 'known' | 'nodes'> {
  node: IBaseNodeVo;
  onPage: (page: 'rename' | 'duplicate' | 'move') => void;
  onAction: (action: 'create' | 'delete') => void;
}

function ActionList({ node, known, nodes, onPage, onAction }: ActionListProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const icon = { size: ICON, color: colors.text };

  const confirmDelete = () => {
    const held = descendantsOf(nodes, node.id);
    const unknown = nodes.filter(({ id }) => held.has(id) && !known?.has(id));
    const names = shorten(unknown.map(({ resourceMeta }) => chipName(resourceMeta.name)).join('\n'));
    const question = t('tree.deleteConfirm', { name: node.resourceMeta.name });
    askBeforeLoss(t('tree.delete'), names ? `${question}\n\n${names}` : question, t('common.delete'), () =>
      onAction('delete'),
    );
  };

  return (
    <ScrollView contentContainerStyle={styles.groups}>
      <ListGroup>
        {isFolder(node) && (
          <ListRow
            variant="menu"
            title={t('tree.createInFolder')}
            leading={<Plus {...icon} />}
            onPress={() => onAction('create')}
          />
        )}
        <ListRow
          variant="menu"
          title={t('common.rename')}
          leading={<Pen {...icon} />}
          onPress={() => onPage('rename')}
        />
        {!isFolder(node) && (
          <ListRow
            variant="menu"
            title={t('tree.duplicate')}
            leading={<Copy {...icon} />}
            onPress={() => onPage('duplicate')}
          />
        )}
        <ListRow
          variant="menu"
          title={t('tree.moveTo')}
          leading={<FolderInput {...icon} />}
          onPress={() => onPage('move')}
        />
      </ListGroup>
      <ListGroup>
        <ListRow
          variant="menu"
          destructive
          title={t('common.delete')}
          leading={<Trash size={ICON} color={colors.danger} />}
          onPress={confirmDelete}
        />
      </ListGroup>
    </ScrollView>
  );
}

interface PlaceListProps {
  /** The folder in which the node is now. */
  parentId?: string;
  folders: IBaseNodeVo[];
  onPick: (folderId?: string) => void;
}

/** A list of the places to which the node may move: the top level and some folders. */
function PlaceList({ parentId, folders, onPick }: PlaceListProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const icon = { size: ICON, color: colors.text };
  return (
    <ScrollView contentContainerStyle={styles.groups}>
      <Portions items={folders} size={FOLDERS}>
        {(listed) => (
          <ListGroup>
            <ListRow
              variant="menu"
              title={t('tree.rootFolder')}
              leading={<FolderOpen {...icon} />}
              selected={!parentId}
              onPress={() => onPick()}
            />
            {listed.map(({ id, resourceMeta }) => (
              <ListRow
                key={id}
                variant="menu"
                title={resourceMeta.name}
                leading={<Folder {...icon} />}
                selected={id === parentId}
                onPress={() => onPick(id)}
              />
            ))}
          </ListGroup>
        )}
      </Portions>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flexShrink: 1 },
  groups: { gap: spacing.lg, paddingHorizontal: spacing.lg, paddingTop: spacing.sm },
});
