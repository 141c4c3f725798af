export { WebLoginRoute as default } from '@/sign-in/web-login-route';
