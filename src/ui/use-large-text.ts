import { useWindowDimensions } from 'react-native';

const LARGE_TEXT = 1.4;

/** Whether the user's text is so large that what stands beside a name would leave it no room. */
export const useLargeText = () => useWindowDimensions().fontScale >= LARGE_TEXT;
