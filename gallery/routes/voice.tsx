export { VoicePage as default } from '../pages/voice';
