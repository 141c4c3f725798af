import { AudioModule, type AudioRecorder, RecordingPresets } from 'expo-audio';

const { android, ...common } = RecordingPresets.HIGH_QUALITY;

/** A take goes to the server before its time limit ends, on a slow network as well. Speech loses nothing by that. */
const SPEECH = { numberOfChannels: 1, bitRate: 32_000 };

/** Without metering each recording would seem silent. */
export const createRecorder = (): AudioRecorder =>
  new AudioModule.AudioRecorder({ ...common, ...android, ...SPEECH, isMeteringEnabled: true });
