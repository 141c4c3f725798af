export { HomePiecesPage as default } from '../pages/home-pieces';
