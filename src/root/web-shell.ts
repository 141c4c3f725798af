// A browser gets both in one file: the layer draws the pages for which the screen has a place.
export { WebRoute } from '@/web-shell/web-route';
export { WebShellLayer } from '@/web-shell/web-shell-layer';
