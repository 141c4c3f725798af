export { GalleryLayout as default } from '../lib/gallery-layout';
