import { useTranslation } from 'react-i18next';
import { ScrollView } from 'react-native';

import { buildPresetRrule, SchedulePreset } from '@/api/routine/schedule-preset';
import { ListRow } from '@/ui/lists/list-row';
import { Sheet } from '@/ui/sheets/sheet';

import { CADENCE_PRESETS, cadenceLabel, cadenceSummary } from './cadence';
import { type CadenceSheetProps, latestState } from './cadence-sheet-props';

/** Asks how often a routine runs. */
export function CadencePresetSheet({ visible, onClose, state, rrule, getLatestRule, onChange }: CadenceSheetProps) {
  const { t } = useTranslation();

  const pick = (preset: SchedulePreset) => {
    const isCustom = preset === SchedulePreset.Custom;
    const latest = latestState({ getLatestRule, state });
    void onChange(isCustom ? (getLatestRule?.() ?? rrule) : buildPresetRrule({ ...latest, preset }));
    onClose();
  };

  return (
    <Sheet visible={visible} title={t('routine.repeat')} onClose={onClose}>
      <ScrollView>
        {CADENCE_PRESETS.map((preset) => (
          <ListRow
            key={preset}
            title={cadenceLabel(preset, t)}
            subtitle={preset === state.preset && cadenceSummary(state, rrule, t)}
            selected={preset === state.preset}
            onPress={() => pick(preset)}
          />
        ))}
      </ScrollView>
    </Sheet>
  );
}
