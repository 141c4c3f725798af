import { useTranslation } from 'react-i18next';
import { ActivityIndicator, ScrollView, StyleSheet, Text, View } from 'react-native';

import type { IBaseNodeVo } from '@/api/base-node/base-node';
import { BaseNodeIcon } from '@/chat/cards/base-node-icon';
import { forgetText } from '@/composer/drafts/use-kept-text';
import { useBasePermission } from '@/data/bases/use-base-permission';
import { useCreateNode } from '@/data/bases/use-create-node';
import { usePublicSetting } from '@/data/use-public-setting';
import { CardSwitch } from '@/ui/card-switch';
import { ListGroup } from '@/ui/lists/list-group';
import { ListRow } from '@/ui/lists/list-row';
import { IMPORT_LOGOS } from '@/ui/logos/import-logos';
import { SectionHeading } from '@/ui/section-heading';
import { Sheet } from '@/ui/sheets/sheet';
import { useSheetState } from '@/ui/sheets/use-sheet-state';
import { fontSize, spacing, useTheme } from '@/ui/theme';
import { useOpening } from '@/ui/use-opening';
import { useSingleAction } from '@/ui/use-single-action';

import { type ImportSource, importSources } from './import-sources';
import { NameForm } from './name-form';
import { type NewNodeKind, newNodeRequest, type NewNodeParent, offeredKinds, resourceTypeOf } from './new-node';

const ICON = 20;

interface CreateNodeSheetProps {
  baseId: string;
  visible: boolean;
  onClose: () => void;
  onClosed?: () => void;
  /** The names of all nodes in the base. */
  existingNames: string[];
  /** The folder for the new node. Without one, the node goes to the top level. */
  parent?: NewNodeParent;
  onCreated: (node: Pick<IBaseNodeVo, 'resourceType' | 'resourceId'>) => void;
  onImport: (source: ImportSource) => void;
}

export function CreateNodeSheet({
  baseId,
  visible,
  onClose,
  onClosed,
  existingNames,
  parent,
  onCreated,
  onImport,
}: CreateNodeSheetProps) {
  const { t } = useTranslation();
  const create = useCreateNode(baseId);
  const { busy, run } = useSingleAction();
  /** The kind of node for which the user is typing a name. */
  const [kind, setKind] = useSheetState<NewNodeKind | undefined>(visible, undefined);
  const startStep = useOpening(visible);

  const placeOf = (named: NewNodeKind) => `${baseId} new ${named}`;

  const submit = (newKind: NewNodeKind, name = '') =>
    void run(async () => {
      const isStillOpen = startStep();
      const node = await create.mutateAsync(newNodeRequest({ kind: newKind, name, existingNames, parent }, t));
      forgetText(placeOf(newKind));
      if (!isStillOpen()) return;
      onClose();
      onCreated({ resourceType: node.resourceType, resourceId: node.resourceId });
    });

  return (
    <Sheet
      visible={visible}
      surface="grouped"
      title={parent ? t('create.inFolderTitle', { name: parent.name }) : t('create.title')}
      onClose={onClose}
      onClosed={onClosed}
    >
      <CardSwitch id={kind ?? 'list'} direction={kind ? 'forward' : 'back'} style={styles.page}>
        {kind ? (
          <NameForm
            place={placeOf(kind)}
            placeholder={t(`create.default.${kind}`)}
            action={t('create.action')}
            busy={busy}
            allowsEmpty
            onSubmit={(name) => submit(kind, name)}
            onCancel={() => setKind(undefined)}
          />
        ) : (
          <ChoiceList
            baseId={baseId}
            parent={parent}
            busy={busy}
            onPick={(picked) => (picked === 'table' ? submit(picked) : setKind(picked))}
            onImport={(source) => {
              onClose();
              onImport(source);
            }}
          />
        )}
      </CardSwitch>
    </Sheet>
  );
}

interface ChoiceListProps {
  baseId: string;
  parent?: NewNodeParent;
  /** Whether a table is being created. */
  busy: boolean;
  onPick: (kind: NewNodeKind) => void;
  onImport: (source: ImportSource) => void;
}

function ChoiceList({ baseId, parent, busy, onPick, onImport }: ChoiceListProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { data: rights } = useBasePermission(baseId);
  const { data: setting } = usePublicSetting();
  const kinds = offeredKinds({ rights, disallowDashboard: setting?.disallowDashboard, parent });
  return (
    <ScrollView contentContainerStyle={styles.groups}>
      <ListGroup>
        {kinds.map((kind) => (
          <ListRow
            key={kind}
            variant="menu"
            title={t(`create.kind.${kind}`)}
            subtitle={t(`create.hint.${kind}`)}
            leading={<BaseNodeIcon resourceType={resourceTypeOf(kind)} size={ICON} color={colors.muted} />}
            trailing={busy && kind === 'table' && <ActivityIndicator size="small" color={colors.muted} />}
            onPress={() => onPick(kind)}
          />
        ))}
      </ListGroup>
      {!parent && (
        <View style={styles.section}>
          <SectionHeading title={t('create.importSection')} />
          <ListGroup>
            {importSources(setting?.availableIntegrationProviders).map((source) => {
              const Logo = IMPORT_LOGOS[source]!;
              return (
                <ListRow
                  key={source}
                  variant="menu"
                  title={t(`create.import.${source}`)}
                  leading={<Logo size={ICON} />}
                  onPress={() => onImport(source)}
                />
              );
            })}
          </ListGroup>
        </View>
      )}
      {rights && !kinds.length && (
        <Text style={[styles.caption, { color: colors.muted }]}>{t('create.noPermission')}</Text>
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flexShrink: 1 },
  groups: { gap: spacing.lg, paddingHorizontal: spacing.lg, paddingTop: spacing.sm },
  section: { gap: spacing.sm },
  caption: { paddingHorizontal: spacing.lg, fontSize: fontSize.caption },
});
