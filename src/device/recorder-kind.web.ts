import { AudioModule, type AudioRecorder } from 'expo-audio';

/** The package names it otherwise here, and its types know only the other name. */
const { AudioRecorderWeb } = AudioModule as unknown as { AudioRecorderWeb: typeof AudioRecorder };

export const createRecorder = () => new AudioRecorderWeb({ isMeteringEnabled: true });
