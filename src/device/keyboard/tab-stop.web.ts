import type { ViewProps } from 'react-native';

export const tabStop = (isStop: boolean): ViewProps => ({ tabIndex: isStop ? 0 : -1 });
