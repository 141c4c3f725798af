import { openAll } from './open-all';
import { DEMO_LOGIN } from '../../demo-server/users';

const unavailable = { message: 'The server is not available', code: 'database_connection_unavailable', status: 503 };
const page502 = '<!DOCTYPE html><title>Bad gateway</title>';

openAll({
  'while the server fails': { login: DEMO_LOGIN, answer: (call) => call.fulfill({ status: 503, json: unavailable }) },
  'while a proxy answers in place of the server': {
    login: DEMO_LOGIN,
    answer: (call) => call.fulfill({ status: 502, contentType: 'text/html', body: page502 }),
  },
});
