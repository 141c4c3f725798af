import type { View } from 'react-native';

export const takeSnapshot = async (_view: View): Promise<string | undefined> => undefined;
export const deleteSnapshot = (_uri: string) => {};
export const deleteSnapshots = () => {};
