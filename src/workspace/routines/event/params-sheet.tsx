import { useTranslation } from 'react-i18next';
import { ScrollView } from 'react-native';

import { showAlert } from '@/device/alert';
import { Sheet, useAfterSheetClosed } from '@/ui/sheets/sheet';
import { useSheetState } from '@/ui/sheets/use-sheet-state';
import { spacing } from '@/ui/theme';

import { isEmptyParam, type ParamSchema } from './event-params';
import { ParamField } from './param-field';

type Values = Record<string, unknown>;

interface ParamsSheetProps {
  visible: boolean;
  onClose: () => void;
  /** The schema of each parameter, by its name. */
  properties: Record<string, ParamSchema>;
  required: string[];
  value: Values;
  onDone: (value: Values) => void;
}

/** Asks for the parameters of an event. They are handed back together, when the sheet closes with all of them valid. */
export function ParamsSheet({ visible, onClose, properties, required, value, onDone }: ParamsSheetProps) {
  const { t } = useTranslation();
  const { runAfterClose, onClosed } = useAfterSheetClosed(onClose);
  // Only what the user changes is kept here: a colleague may change the rest meanwhile. A map, for a parameter may have the name
  // of something that every object has.
  const [changes, setChanges] = useSheetState(visible, new Map<string, unknown>());
  const values = new Map([...Object.entries(value), ...changes]);
  const [invalid, setInvalid] = useSheetState<string[]>(visible, []);

  const change = (name: string, next: unknown) =>
    setChanges((before) => new Map(before).set(name, isEmptyParam(next) ? undefined : next));
  const mark = (name: string, isInvalid: boolean) =>
    setInvalid((names) => [...names.filter((other) => other !== name), ...(isInvalid ? [name] : [])]);

  const close = () => {
    if (invalid.length) {
      return runAfterClose(() => showAlert(t('routine.event.parameters'), t('routine.event.paramsNotSaved')));
    }
    onClose();
    const isLeft = ([name, one]: [string, unknown]) => one !== undefined && Object.keys(properties).includes(name);
    const declared = Object.fromEntries([...values].filter(isLeft));
    if (JSON.stringify(declared) !== JSON.stringify(value)) onDone(declared);
  };

  return (
    <Sheet
      visible={visible}
      title={t('routine.event.parameters')}
      maxHeightRatio={0.85}
      onClose={close}
      onClosed={onClosed}
    >
      <ScrollView
        keyboardShouldPersistTaps="handled"
        style={{ flexGrow: 0, flexShrink: 1 }}
        contentContainerStyle={{ gap: spacing.lg, padding: spacing.lg }}
      >
        {Object.entries(properties).map(([name, schema]) => (
          <ParamField
            key={name}
            label={schema.title ?? name}
            schema={schema}
            required={required.includes(name)}
            value={values.get(name)}
            onChange={(next) => change(name, next)}
            onInvalid={(isInvalid) => mark(name, isInvalid)}
          />
        ))}
      </ScrollView>
    </Sheet>
  );
}
