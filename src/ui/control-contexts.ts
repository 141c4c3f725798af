import { createContext, useContext } from 'react';

import { control } from './theme';

/** How a container wants the icon buttons inside it: "glass" asks for the filled form, anything else for the plain one. */
export const ControlSurfaceContext = createContext('plain');
export const useControlSurface = () => useContext(ControlSurfaceContext);

/** The diameter of the icon buttons inside a container. */
export const ControlFrameContext = createContext(control.button);
export const useControlFrame = () => useContext(ControlFrameContext);
