export {
  LegendList as LongList,
  type LegendListRef as LongListRef,
  useAdaptiveRender,
  useSyncLayout,
} from '@legendapp/list/react-native';
