import { type ComponentType } from 'react';
import { Switch as BrowserSwitch, type SwitchProps } from 'react-native';

const AnySwitch = BrowserSwitch as ComponentType<SwitchProps & { activeThumbColor?: SwitchProps['thumbColor'] }>;

/** In a browser, the thumb of a switch that is on has a colour of its own. */
export const Switch = (props: SwitchProps) => <AnySwitch activeThumbColor={props.thumbColor} {...props} />;
