export { GateCardPage as default } from '../pages/gate-card';
