import { openAll } from './open-all';
import { NEW_LOGIN } from '../../demo-server/users';

openAll({
  'to whoever is not signed in': {},
  // What the addresses name belongs to somebody else, so this is also what may not be seen.
  'with an empty workspace': { login: NEW_LOGIN },
});
