import { InteractionManager } from 'react-native';

/** Lists otherwise wait for an idle moment, which a slow browser does not have until the user stops scrolling. */
export const drawWhileScrolling = () => InteractionManager.setDeadline(8);
