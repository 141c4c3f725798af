import { AudioModule, type AudioRecorder } from 'expo-audio';

/** In a browser the class has another name, which the types of the package lack. */
const { AudioRecorderWeb } = AudioModule as unknown as { AudioRecorderWeb: typeof AudioRecorder };

export const createRecorder = () => new AudioRecorderWeb({ isMeteringEnabled: true });
