export const SANDBOX_PERSISTED_HOME_DIR_NAME = '.orvane/home';

/** The directories in the agent's home that are kept when its sandbox is made anew, by the names of their volumes. */
export const SANDBOX_HOME_VOLUMES = {
  uploads: 'workspace/uploads',
  outputs: 'workspace/outputs',
  config: '.config',
  generations: '.orvane/generations',
  memory: '.orvane/memory',
  home: SANDBOX_PERSISTED_HOME_DIR_NAME,
  'pi/sessions': '.pi/agent/sessions',
} as const;

/** The top directories in which these lie. */
export const SANDBOX_PERSISTENT_HOME_ROOTS = [
  ...new Set(Object.values(SANDBOX_HOME_VOLUMES).map((path) => path.split('/')[0])),
];
