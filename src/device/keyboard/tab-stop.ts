import type { ViewProps } from 'react-native';

/** The properties of a control in a group that the Tab key stops at only once. The arrow keys lead to the others. */
export const tabStop = (_isStop: boolean): ViewProps => ({});
