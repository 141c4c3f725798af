import { useTranslation } from 'react-i18next';

import { ListRow } from '@/ui/lists/list-row';
import { Sheet, useAfterSheetClosed } from '@/ui/sheets/sheet';

export type TriggerKind = 'schedule' | 'event';

interface TriggerKindSheetProps {
  visible: boolean;
  kind: TriggerKind;
  onClose: () => void;
  onEvent: () => void;
  /** Called when the sheet has gone. */
  onSchedule: () => void;
}

/** Asks what starts a routine. */
export function TriggerKindSheet({ visible, kind, onClose, onEvent, onSchedule }: TriggerKindSheetProps) {
  const { t } = useTranslation();
  const { runAfterClose, onClosed } = useAfterSheetClosed(onClose);

  const pick = (picked: TriggerKind) => {
    if (picked === kind) return onClose();
    if (picked === 'schedule') return runAfterClose(onSchedule);
    onEvent();
    onClose();
  };

  const options = [
    { value: 'schedule', title: t('routine.event.kindSchedule') },
    { value: 'event', title: t('routine.event.kindEvent') },
  ] as const;
  return (
    <Sheet visible={visible} title={t('routine.event.trigger')} onClose={onClose} onClosed={onClosed}>
      {options.map(({ value, title }) => (
        <ListRow key={value} title={title} selected={value === kind} onPress={() => pick(value)} />
      ))}
    </Sheet>
  );
}
