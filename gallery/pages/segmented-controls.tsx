/*
 * Shows the segmented control in its sizes, surfaces and shapes. Several controls share one state,
 * so a choice in one moves the others too, and the variants can be compared while they animate.
 * Most sit in a row View, which lets a control take its place along the main axis. The folding
 * variant has its own component, because it needs an animated value besides plain state.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useSharedValue, withSpring } from 'react-native-reanimated';

import { ListGroup } from '@/ui/lists/list-group';
import { ListRow } from '@/ui/lists/list-row';
import { SegmentedControl } from '@/ui/segmented-control/segmented-control';
import { springs } from '@/ui/springs';
import { radius, spacing, useTheme } from '@/ui/theme';

/**
 * Options for the four controls that share the appearance. The values are plain strings, as is the
 * state that they are compared with.
 */
const appearances = [
  { value: 'system', label: 'System' },
  { value: 'light', label: 'Light' },
  { value: 'dark', label: 'Dark' },
];

/**
 * Without as const the icon would widen to string and no longer fit the names that the control
 * accepts.
 */
const views = [
  { value: 'chat', label: 'Chat', icon: 'chat' as const },
  { value: 'preview', label: 'Preview', icon: 'preview' as const },
];

/**
 * Short labels for the control that folds.
 */
const filters = [
  { value: 'all', label: 'All' },
  { value: 'apps', label: 'Apps' },
  { value: 'routines', label: 'Routines' },
];

/**
 * Long German labels, to see how three wide segments share the width.
 */
const longLabels = [
  { value: 'sessions', label: 'Angemeldete Geräte' },
  { value: 'history', label: 'Anmeldeverlauf' },
  { value: 'blocked', label: 'Gesperrte Zugänge' },
];

/**
 * Holds three choices for seven controls; the folding one keeps its own. The chosen appearance is
 * local and does not change the theme of the gallery, so "dark" just moves the selection. The
 * rounded variant is placed in a list group under a row, with padding that lines it up with the
 * group.
 */
export function SegmentedControls() {
  const { colors } = useTheme();
  const [appearance, setAppearance] = useState('system');
  const [view, setView] = useState('chat');
  const [tab, setTab] = useState('sessions');
  return (
    <>
      <View style={{ flexDirection: 'row' }}>
        <SegmentedControl options={appearances} value={appearance} onChange={setAppearance} />
      </View>
      <View style={{ flexDirection: 'row' }}>
        <SegmentedControl size="lg" options={views} value={view} onChange={setView} />
      </View>
      <View style={{ flexDirection: 'row' }}>
        <SegmentedControl options={longLabels} value={tab} onChange={setTab} boldSelectedOnly />
      </View>
      <View style={{ flexDirection: 'row' }}>
        <SegmentedControl surface="translucent" options={appearances} value={appearance} onChange={setAppearance} />
      </View>
      <View style={{ flexDirection: 'row' }}>
        <SegmentedControl surface="glass" options={appearances} value={appearance} onChange={setAppearance} />
      </View>
      <SegmentedControl size="sm" expandedWidth="content" options={views} value={view} onChange={setView} />
      <FoldingControl />
      <ListGroup style={{ padding: spacing.lg, borderRadius: radius.lg, backgroundColor: colors.grouped }}>
        <View>
          <ListRow title="Appearance" />
          <View style={{ flexDirection: 'row', paddingHorizontal: spacing.lg, paddingBottom: spacing.lg }}>
            <SegmentedControl shape="rounded" options={appearances} value={appearance} onChange={setAppearance} />
          </View>
        </View>
      </ListGroup>
    </>
  );
}

/** A control that folds up when the chosen filter is tapped again, and unfolds with a tap. */
function FoldingControl() {
  // Stays as it is while the control folds and unfolds, so the same filter is chosen afterwards.
  const [filter, setFilter] = useState('all');
  // The folded state as React sees it. It flips at once, while the animated value below needs time
  // to arrive.
  const [folded, setFolded] = useState(false);
  // Progress of the folding, 0 for open and 1 for folded. It is a shared value, so the animation
  // runs without rendering this component for each frame.
  const collapse = useSharedValue(0);
  // The one place that changes both, so that they agree on where the control is going. A spring
  // starts from the current value, so a tap in the middle of folding, say at 0.4, turns back from
  // there without a jump. It can pass its target for a moment, so the value may briefly lie
  // outside 0 to 1.
  const fold = (to: boolean) => {
    setFolded(to);
    collapse.set(withSpring(to ? 1 : 0, springs.snappy));
  };
  return (
    <SegmentedControl
      size="sm"
      labelSize={15}
      options={filters}
      value={filter}
      onChange={setFilter}
      onReselect={() => fold(true)}
      expandedWidth={260}
      collapse={collapse}
      collapsed={folded}
      onExpand={() => fold(false)}
    />
  );
}
