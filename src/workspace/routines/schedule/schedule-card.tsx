import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { matchPreset } from '@/api/routine/schedule-preset';
import { Icon } from '@/ui/icons/icon';
import { ListGroup } from '@/ui/lists/list-group';
import { ListRow, ListValue } from '@/ui/lists/list-row';
import { useTheme } from '@/ui/theme';

import { cadenceLabel, cadenceSummary } from './cadence';
import { CadenceDetailSheet } from './cadence-detail-sheet';
import { CadencePresetSheet } from './cadence-preset-sheet';
import type { CadenceSheetProps } from './cadence-sheet-props';

interface ScheduleCardProps {
  /** The saved rule. */
  rrule: string;
  getLatestRule: () => string;
  onChange: CadenceSheetProps['onChange'];
  onFocusRule: () => void;
  place: string;
  readOnly: boolean;
  /** The first row of the card. */
  header?: ReactNode;
}

/** When a routine runs. */
export function ScheduleCard({ rrule, readOnly, header, ...rule }: ScheduleCardProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const [sheet, setSheet] = useState<'preset' | 'detail'>();
  const state = matchPreset(rrule);
  const sheetProps = { ...rule, state, rrule, onClose: () => setSheet(undefined) };
  return (
    <>
      <ListGroup>
        {header}
        <ListRow
          title={t('routine.repeat')}
          trailing={
            <>
              <ListValue text={cadenceLabel(state.preset, t)} />
              {!readOnly && <Icon name="swap" size={16} color={colors.muted} />}
            </>
          }
          onPress={readOnly ? undefined : () => setSheet('preset')}
        />
        <ListRow
          title={cadenceSummary(state, rrule, t)}
          numberOfLines={2}
          chevron={!readOnly}
          onPress={readOnly ? undefined : () => setSheet('detail')}
        />
      </ListGroup>
      <CadencePresetSheet {...sheetProps} visible={sheet === 'preset'} />
      <CadenceDetailSheet {...sheetProps} visible={sheet === 'detail'} />
    </>
  );
}
