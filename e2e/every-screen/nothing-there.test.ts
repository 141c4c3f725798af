import { openAll } from './open-all';
import { DEMO_LOGIN } from '../../demo-server/users';

openAll({
  'with ids that do not exist': { login: DEMO_LOGIN, toPath: (path) => path.replace(/Demo\d+/g, 'None000000000000') },
  'without a connection': { login: DEMO_LOGIN, answer: (call) => call.abort() },
});
