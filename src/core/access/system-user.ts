const BUILT_IN_USER_MAIL_DOMAIN = 'system.orvane.example';
const PLUGIN_USER_MAIL_DOMAIN = 'plugin.orvane.example';

export const SYSTEM_USER_ID = 'system';
export const ANONYMOUS_USER_ID = 'anonymous';
export const APP_ROBOT_ID = 'appRobot';
export const AUTOMATION_ROBOT_ID = 'automationRobot';

const builtInUser = (id: string, name: string) => ({ id, name, email: `${id}@${BUILT_IN_USER_MAIL_DOMAIN}` });

export const ANONYMOUS_USER = builtInUser(ANONYMOUS_USER_ID, 'Anonymous');
export const APP_ROBOT_USER = builtInUser(APP_ROBOT_ID, 'App Robot');
export const AUTOMATION_ROBOT_USER = builtInUser(AUTOMATION_ROBOT_ID, 'Automation Robot');

export const isAnonymous = (id: string) => id === ANONYMOUS_USER_ID;
export const isRobot = (id: string) => id === APP_ROBOT_ID || id === AUTOMATION_ROBOT_ID;

export const getPluginEmail = (pluginId: string) => `${pluginId.toLowerCase()}@${PLUGIN_USER_MAIL_DOMAIN}`;

/** In a filter on users, this value stands for whoever looks at the result. */
export const Me = 'Me';
export const isMeTag = (value: string) => value === Me;
