import { openAll } from './open-all';
import { NEW_LOGIN } from '../../demo-server/users';

openAll({
  'for a user who is not signed in': {},
  // The ids in the addresses belong to somebody else, so this also tests what a user without access sees.
  'with an empty workspace': { login: NEW_LOGIN },
});
