import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';

import type { IBaseNodeVo } from '@/api/base-node/base-node';
import { useNodeActions, useNodesUnderWay } from '@/data/bases/use-node-actions';
import { useScrollHold } from '@/device/scrolling/scroll-hold';
import { alertFailure } from '@/shell/alert-failure';
import { usePrefs } from '@/shell/prefs';
import { queryKeys } from '@/shell/queries/query-keys';
import { readAgain } from '@/shell/queries/read-again';
import { LiftArea } from '@/ui/drag/lift-area';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';
import { useLargeText } from '@/ui/use-large-text';
import { useStableHandler } from '@/ui/use-stable-handler';

import { DEFAULT_MAX_FOLDER_DEPTH, folderAfter, type MoveRequest, shiftRequestFor } from './moves';
import { NodeDragLayer } from './node-drag-layer';
import { NodeMenu } from './node-menu';
import { TreeRow } from './tree-row';
import { ancestorIdsOf, buildTreeRows, descendantsOf, isFolder, ROW_HEIGHT } from './tree-rows';
import { useRowChanges } from './use-row-changes';
import { useTreeDrag } from './use-tree-drag';

const NONE: string[] = [];

interface BaseTreeProps {
  baseId: string;
  nodes: IBaseNodeVo[];
  /** Called for every node that is not a folder. */
  onSelect: (node: IBaseNodeVo) => void;
  canEdit?: boolean;
  onCreateIn?: (folder: IBaseNodeVo) => void;
  /** While a node is dragged, the page around the tree must not scroll. */
  onDragStateChange?: (isDragging: boolean) => void;
  /** The node that the user has opened last. The folders around it are unfolded. */
  currentNodeId?: string;
  onCurrentRowIndex?: (index: number) => void;
  maxFolderDepth?: number;
  /** The part of the tree that is on screen, measured from its top. Without this, all rows are drawn. */
  range?: { from: number; to: number };
}

/** The contents of a base as a tree of tables, apps, workflows, routines, dashboards and folders. */
export function BaseTree({
  baseId,
  nodes,
  onSelect,
  canEdit = false,
  onCreateIn,
  onDragStateChange,
  currentNodeId,
  onCurrentRowIndex,
  maxFolderDepth = DEFAULT_MAX_FOLDER_DEPTH,
  range = { from: 0, to: Infinity },
}: BaseTreeProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const look = { t, colors, isLarge: useLargeText() };
  const still = useReducedMotion();
  const toggleNodeExpanded = usePrefs((prefs) => prefs.toggleNodeExpanded);
  const expandNodes = usePrefs((prefs) => prefs.expandNodes);
  const expandedIds = usePrefs((prefs) => prefs.expandedNodeIds[baseId]) ?? NONE;
  // New and removed rows are found by comparing the rows with the last ones, so these must stay the same objects.
  const rows = useMemo(() => buildTreeRows(nodes, new Set(expandedIds)), [nodes, expandedIds]);
  const { isNew, gone } = useRowChanges(rows);
  const { changing, leaving } = useNodesUnderWay(baseId);
  // When a folder is deleted, its contents are deleted, too.
  const leavingIds = new Set(leaving.flatMap((id) => [id, ...descendantsOf(nodes, id)]));
  const isBusy = ({ id }: IBaseNodeVo) => changing.includes(id) || leaving.includes(id);
  /** Whether something can be done with the node. That has to wait until the server has made the last change. */
  const isFree = (node: IBaseNodeVo) => !isBusy(node) && !leavingIds.has(node.id);
  const cache = useQueryClient();
  const [firstNodes] = useState(nodes);
  /** The node whose menu is open, and the ids of what the user may know to be in it. */
  const [menu, setMenu] = useState<{ node: IBaseNodeVo; known: ReadonlySet<string> }>();
  const showMenu = useStableHandler((node: IBaseNodeVo) => {
    if (!isFree(node)) return;
    // A closed folder looks the same whatever comes into it. So the user only knows what it held when the tree appeared.
    const held = descendantsOf(nodes, node.id);
    const seen = rows.map((row) => row.node.id).filter((id) => held.has(id));
    setMenu({ node, known: new Set([...descendantsOf(firstNodes, node.id), ...seen]) });
    if (isFolder(node)) void readAgain(cache, queryKeys.baseTree(baseId));
  });
  const { move } = useNodeActions(baseId);
  const moveNode = (node: IBaseNodeVo, request: MoveRequest) => {
    // Nothing can be moved into a folder that is being deleted.
    if (!leavingIds.has(folderAfter(nodes, request) ?? ''))
      void move.mutateAsync({ nodeId: node.id, ro: request }).catch(alertFailure);
  };

  useEffect(() => {
    if (currentNodeId) expandNodes(baseId, ancestorIdsOf(nodes, currentNodeId));
  }, [baseId, nodes, currentNodeId, expandNodes]);

  const tellCurrentRow = useStableHandler((index: number) => onCurrentRowIndex?.(index));
  const currentIndex = currentNodeId ? rows.findIndex(({ node }) => node.id === currentNodeId) : -1;
  useEffect(() => {
    if (currentIndex >= 0) tellCurrentRow(currentIndex);
  }, [currentIndex, tellCurrentRow]);

  const { lift, isHeld, grip } = useTreeDrag({
    rows,
    nodes,
    maxFolderDepth,
    isFree,
    onOpenFolder: (folderId) => expandNodes(baseId, [folderId]),
    onOpenMenu: showMenu,
    onMove: moveNode,
    onDragStateChange,
  });
  const frame = useScrollHold(isHeld);

  const press = useStableHandler((node: IBaseNodeVo) => {
    if (isFolder(node)) toggleNodeExpanded(baseId, node.id);
    else onSelect(node);
  });
  const shift = useStableHandler((node: IBaseNodeVo, places: number) => {
    const request = isFree(node) && shiftRequestFor(nodes, node, places);
    if (request) moveNode(node, request);
  });

  if (!rows.length) return <Text style={[styles.empty, { color: colors.muted }]}>{t('tree.empty')}</Text>;

  const height = rows.length * ROW_HEIGHT;
  // If the tree has become shorter than the scroll position, its last rows are drawn.
  const from = Math.max(Math.min(range.from, height - (range.to - range.from)), 0);
  const to = Math.min(range.to, height);
  const first = Math.floor(from / ROW_HEIGHT);
  const end = Math.ceil(to / ROW_HEIGHT);
  // A row that is gone fades where it was, before the one that comes next: whoever works by keyboard goes on there.
  const drawn = [
    ...gone.filter(({ index }) => index >= first && index < end).map((one) => ({ ...one, gone: true })),
    ...rows.slice(first, end).map((row, place) => ({ row, index: first + place, gone: false })),
  ].sort((one, other) => one.index - other.index);
  // The background lies below the rows, and is visible where they fade or move. It is higher than the part on screen, so that
  // its round corners are only visible at the ends of the tree.
  const cardTop = Math.max(from - radius.lg, 0);
  const card = { top: cardTop, height: Math.min(to + radius.lg, height) - cardTop, backgroundColor: colors.card };
  const content = drawn.map((one) => (
    <TreeRow
      key={one.row.node.id}
      {...one.row}
      index={one.index}
      last={one.index === rows.length - 1}
      isNew={isNew(one.row.node.id)}
      gone={one.gone}
      busy={isBusy(one.row.node)}
      leaving={leavingIds.has(one.row.node.id)}
      opacity={one.row.node.id === lift?.row.node.id ? (lift.landing ? 0 : 0.3) : undefined}
      still={still}
      canEdit={canEdit}
      {...look}
      onPress={press}
      onMenu={showMenu}
      onShift={shift}
    />
  ));
  return (
    <View ref={frame}>
      <View style={[styles.card, card]} />
      {canEdit ? (
        <LiftArea grip={grip} height={height}>
          {content}
        </LiftArea>
      ) : (
        <View style={{ height }}>{content}</View>
      )}
      {lift && <NodeDragLayer lift={lift} offset={grip.offset} {...look} />}
      <NodeMenu
        baseId={baseId}
        {...menu}
        nodes={nodes.filter(({ id }) => !leavingIds.has(id))}
        maxFolderDepth={maxFolderDepth}
        onClose={() => setMenu(undefined)}
        onCreateIn={onCreateIn}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { position: 'absolute', left: 0, right: 0, borderRadius: radius.lg },
  empty: { padding: spacing.xl, fontSize: fontSize.body, textAlign: 'center' },
});
