import { AudioModule, type AudioRecorder, RecordingPresets } from 'expo-audio';

const { android, ...common } = RecordingPresets.HIGH_QUALITY;

/** Without metering each recording would seem silent. */
export const createRecorder = (): AudioRecorder =>
  new AudioModule.AudioRecorder({ ...common, ...android, isMeteringEnabled: true });
