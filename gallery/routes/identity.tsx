export { IdentityPage as default } from '../pages/identity';
