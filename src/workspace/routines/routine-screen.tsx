import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

import { usePublicSettingAhead } from '@/data/use-public-setting';
import { explainError } from '@/shell/explain-error';
import { useTextParams } from '@/shell/navigation/use-text-params';
import { Centered } from '@/ui/centered';
import { ChromePage } from '@/ui/chrome/chrome-page';
import { PageTop } from '@/ui/chrome/page-top';
import { useTheme } from '@/ui/theme';

import { RoutineEditor } from './routine-editor';
import { useRoutine } from './use-routine';
import { useRoutineActions } from './use-routine-actions';

interface RoutineScreenProps {
  baseId: string;
  routineId: string;
}

export function RoutineRoute() {
  const { baseId = '', routineId = '' } = useTextParams<Partial<RoutineScreenProps>>();
  return <RoutineScreen baseId={baseId} routineId={routineId} />;
}

/** A routine: what the agent does in it, and when. */
export function RoutineScreen({ baseId, routineId }: RoutineScreenProps) {
  const { t } = useTranslation();
  const { data: routine, isLoading, error, refetch } = useRoutine(baseId, routineId);
  const actions = useRoutineActions(baseId, routineId);
  usePublicSettingAhead();

  if (isLoading) {
    return (
      <Frame>
        <Centered loading />
      </Frame>
    );
  }
  if (routine) return <RoutineEditor key={routine.id} routine={routine} actions={actions} />;
  return (
    <Frame>
      <Centered
        message={error ? explainError(error, t) : t('routine.notFound')}
        actionTitle={t('common.retry')}
        onAction={() => void refetch()}
      />
    </Frame>
  );
}

function Frame({ children }: { children: ReactNode }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <ChromePage style={{ backgroundColor: colors.grouped }}>
      <PageTop leave="close" title={t('routine.title')} />
      {children}
    </ChromePage>
  );
}
