import { openAll } from './open-all';
import { DEMO_LOGIN } from '../../demo-server/users';

openAll({
  'for what does not exist': { login: DEMO_LOGIN, toPath: (path) => path.replace(/Demo\d+/g, 'None000000000000') },
  'while nobody answers': { login: DEMO_LOGIN, answer: (call) => call.abort() },
});
