import * as screens from './other-screens';

/** One of the screens that a user comes to from the home. */
export const screen = (name: keyof typeof screens) => screens[name];

export const { ScreenModals } = screens;
