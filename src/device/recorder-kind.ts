import { AudioModule, type AudioRecorder, RecordingPresets } from 'expo-audio';

const { android, ...common } = RecordingPresets.HIGH_QUALITY;

/** Settings for speech. The small files reach the server in time on a slow network as well, and speech sounds no worse. */
const SPEECH = { numberOfChannels: 1, bitRate: 32_000 };

/** Makes a recorder that measures how loud it is. Without that, each recording would count as silent. */
export const createRecorder = (): AudioRecorder =>
  new AudioModule.AudioRecorder({ ...common, ...android, ...SPEECH, isMeteringEnabled: true });
