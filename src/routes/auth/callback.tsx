export { AuthCallbackRoute as default } from '@/shell/sign-in/auth-callback-route';
