import { useMemo, useState } from 'react';

import type { ToolRowInfo } from '../timeline/tool-row';

/** Folds the older rows of a long run of tool calls. The user's choice holds while new rows arrive. */
export function useToolGroup(rows: ToolRowInfo[], { maxVisible = 3, defaultCollapsed = true } = {}) {
  const [isCollapsed, setIsCollapsed] = useState(defaultCollapsed);
  const activeKeys = useMemo(
    () => new Set(rows.filter(({ status }) => status === 'running').map(({ key }) => key)),
    [rows],
  );
  const canCollapse = maxVisible > 0 && rows.length > maxVisible;
  const collapsed = canCollapse && isCollapsed;
  const folded = canCollapse ? rows.slice(0, -maxVisible) : [];
  const tail = rows.slice(folded.length);
  const hidden = collapsed ? folded : [];
  return {
    rows,
    canCollapse,
    folded,
    tail,
    collapsed,
    visible: collapsed ? tail : rows,
    hidden,
    hiddenCount: hidden.length,
    expand: () => setIsCollapsed(false),
    collapse: () => setIsCollapsed(true),
    toggle: () => setIsCollapsed((was) => !was),
    activeKeys,
  };
}

export type ToolGroupState = ReturnType<typeof useToolGroup>;
