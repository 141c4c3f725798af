import { use } from 'react';
import { StyleSheet, View } from 'react-native';

import type { TaskProgressItem, TaskStatus } from '@/chat-core/tasks/task-item';
import { boxLook, lineLook, PlainText, PlainView, PlainWhole } from '@/device/views/plain';
import { Icon } from '@/ui/icons/icon';
import { LoadingIndicator } from '@/ui/loading-indicator';
import { looksOf } from '@/ui/looks-of';
import { Portions } from '@/ui/portions';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';
import { useFontScale } from '@/ui/use-large-text';

import { AppearingView } from '../rows/appearing-view';
import { RowDetailContext } from '../rows/row-detail';

const MAX_DRAWN = 100;
const MARK = 13;
const LINE_HEIGHT = 18;

/** Nothing is in progress any more when the reply has ended. */
const statusOf = ({ status }: TaskProgressItem, running: boolean): TaskStatus =>
  status === 'in_progress' && !running ? 'pending' : status;

const useLooks = looksOf(({ muted, textSecondary }) => {
  const text = { flexShrink: 1, fontSize: fontSize.small, lineHeight: LINE_HEIGHT };
  return {
    task: boxLook({ flexDirection: 'row', gap: spacing.sm }),
    mark: (height: number) => boxLook({ width: MARK, height, alignItems: 'center', justifyContent: 'center' }),
    open: lineLook({ ...text, color: textSecondary }, 2),
    done: lineLook({ ...text, color: muted, textDecorationLine: 'line-through' }, 2),
  };
});

/** The agent's own list of what it has to do. */
export function TaskProgressList({ items, running = true }: { items: TaskProgressItem[]; running?: boolean }) {
  const { colors } = useTheme();
  const fontScale = useFontScale();
  return (
    <AppearingView style={[styles.card, { borderColor: colors.border, backgroundColor: colors.background }]}>
      <Portions items={items} size={MAX_DRAWN}>
        {(shown) =>
          shown.map((item, index) => (
            <Task
              key={item.id ?? `${index} ${item.content}`}
              {...item}
              status={statusOf(item, running)}
              lineHeight={LINE_HEIGHT * fontScale}
            />
          ))
        }
      </Portions>
    </AppearingView>
  );
}

function Task({ status, content, activeForm, lineHeight }: TaskProgressItem & { lineHeight: number }) {
  const looks = useLooks();
  const hasDetail = use(RowDetailContext);
  const isDone = status === 'completed';
  return (
    <PlainWhole role="checkbox" aria-checked={isDone} aria-disabled {...looks.task}>
      {/* In the middle of the first line. */}
      <PlainView {...looks.mark(lineHeight)}>{hasDetail && <Mark status={status} />}</PlainView>
      <PlainText {...(isDone ? looks.done : looks.open)}>
        {(status === 'in_progress' && activeForm) || content}
      </PlainText>
    </PlainWhole>
  );
}

function Mark({ status }: { status: TaskStatus }) {
  const { colors } = useTheme();
  if (status === 'completed') return <Icon name="check" size={MARK} color={colors.success} />;
  if (status === 'in_progress') return <LoadingIndicator size={MARK} color={colors.muted} />;
  return <View style={[styles.pending, { borderColor: colors.muted }]} />;
}

const styles = StyleSheet.create({
  card: { gap: 6, padding: spacing.md, borderWidth: StyleSheet.hairlineWidth, borderRadius: radius.md },
  pending: { width: 12, height: 12, borderRadius: 6, borderWidth: 1.2 },
});
