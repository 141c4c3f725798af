export { AuthCallbackRoute as default } from '@/sign-in/auth-callback-route';
