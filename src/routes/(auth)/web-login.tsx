export { WebLoginRoute as default } from '@/shell/sign-in/web-login-route';
