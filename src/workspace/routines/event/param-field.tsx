import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { growsWithText } from '@/device/keyboard/growing-input';
import { keepsFocus } from '@/device/keyboard/keeps-focus';
import { Pressable } from '@/device/views/pressable';
import { Icon } from '@/ui/icons/icon';
import { ListRow, ListValue } from '@/ui/lists/list-row';
import { Switch } from '@/ui/switch';
import { TextField } from '@/ui/text-field';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

import {
  isEmptyParam,
  isNumber,
  isStringList,
  isTyped,
  paramPlaceholder,
  type ParamSchema,
  paramText,
  parseParam,
} from './event-params';

interface ParamFieldProps {
  label: string;
  schema: ParamSchema;
  required: boolean;
  value: unknown;
  /** Called without a value when the field is empty. */
  onChange: (value?: unknown) => void;
  onInvalid: (isInvalid: boolean) => void;
}

/** One parameter of an event, in the form that its schema asks for. */
export function ParamField(field: ParamFieldProps) {
  if (field.schema.enum?.length) return <ChoiceField {...field} options={field.schema.enum} />;
  return field.schema.type === 'boolean' ? <SwitchField {...field} /> : <TypedField {...field} />;
}

function ChoiceField({ options, value, onChange, ...field }: ParamFieldProps & { options: (string | number)[] }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const [isOpen, setOpen] = useState(false);
  const none = t('routine.event.paramNone');
  const choices = [...(field.required ? [] : [{ value: undefined, title: none }]), ...options.map(toChoice)];
  const picked = isEmptyParam(value) ? undefined : value;
  return (
    // An error that comes when a text is left would move the rows away from under the mouse.
    <View {...keepsFocus}>
      <Pressable role="button" aria-expanded={isOpen} onPress={() => setOpen(!isOpen)}>
        <ParamTitle {...field}>
          <ListValue text={picked === undefined ? none : String(picked)} />
          <Icon name={isOpen ? 'chevronUp' : 'chevronDown'} size={16} color={colors.muted} />
        </ParamTitle>
      </Pressable>
      {isOpen && (
        <View style={[styles.choices, { borderColor: colors.border }]}>
          {choices.map((choice) => (
            <ListRow
              key={JSON.stringify(choice.value) ?? ''}
              compact
              title={choice.title}
              selected={choice.value === picked}
              onPress={() => {
                onChange(choice.value);
                setOpen(false);
              }}
            />
          ))}
        </View>
      )}
    </View>
  );
}

const toChoice = (value: string | number) => ({ value, title: String(value) });

function SwitchField({ value, onChange, ...field }: ParamFieldProps) {
  return (
    <View {...keepsFocus}>
      <Pressable role="switch" aria-checked={value === true} onPress={() => onChange(value !== true)}>
        <ParamTitle {...field}>
          <Switch value={value === true} />
        </ParamTitle>
      </Pressable>
    </View>
  );
}

function TypedField({ schema, value, onChange, onInvalid, ...field }: ParamFieldProps) {
  const { t } = useTranslation();
  const [text, setText] = useState(() => paramText(schema, value));
  const [isInvalid, setIsInvalid] = useState(false);
  const [wasLeft, setWasLeft] = useState(false);
  const isJson = !isTyped(schema) && !isStringList(schema);

  const type = (typed: string) => {
    const parsed = parseParam(schema, typed);
    setText(typed);
    setIsInvalid(parsed.isInvalid === true);
    onInvalid(parsed.isInvalid === true);
    if (!parsed.isInvalid) onChange(parsed.value);
  };

  const problem = () => {
    if (isInvalid) return t(isJson ? 'routine.event.paramInvalidJson' : 'routine.event.paramInvalidNumber');
    return field.required && isEmptyParam(value) ? t('routine.event.paramRequired') : undefined;
  };

  return (
    <View style={styles.field}>
      <ParamTitle {...field} schema={schema} />
      <TextField
        aria-label={field.label}
        value={text}
        onChangeText={type}
        onBlur={() => setWasLeft(true)}
        error={wasLeft ? problem() : undefined}
        placeholder={isStringList(schema) ? t('routine.event.paramListHint') : paramPlaceholder(schema)}
        keyboardType={isNumber(schema) ? 'numbers-and-punctuation' : 'default'}
        autoCapitalize="none"
        autoCorrect={false}
        multiline={isJson}
        style={isJson && [styles.json, growsWithText]}
      />
    </View>
  );
}

type ParamTitleProps = Pick<ParamFieldProps, 'label' | 'schema' | 'required'> & { children?: ReactNode };

function ParamTitle({ label, schema, required, children }: ParamTitleProps) {
  const { colors } = useTheme();
  return (
    <View style={styles.row}>
      <View style={styles.title}>
        <Text style={{ color: colors.text, fontSize: fontSize.small }}>{required ? `${label} *` : label}</Text>
        {schema.description ? (
          <Text numberOfLines={3} style={{ color: colors.muted, fontSize: fontSize.caption }}>
            {schema.description}
          </Text>
        ) : null}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { gap: spacing.xs },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  title: { flex: 1, gap: 2 },
  choices: {
    marginTop: spacing.sm,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.md,
    overflow: 'hidden',
  },
  json: { minHeight: 96, fontFamily: 'monospace', fontSize: fontSize.small },
});
