export { AgentWorkPage as default } from '../pages/agent-work';
