export const SANDBOX_PERSISTED_HOME_DIR_NAME = '.orvane/home';

/** The directories of the agent's home that outlive a rebuild of its sandbox, by the name of their volume. */
export const SANDBOX_HOME_VOLUMES = {
  uploads: 'workspace/uploads',
  outputs: 'workspace/outputs',
  config: '.config',
  generations: '.orvane/generations',
  memory: '.orvane/memory',
  home: SANDBOX_PERSISTED_HOME_DIR_NAME,
  'pi/sessions': '.pi/agent/sessions',
} as const;

/** What stands at the top of the home for these directories. */
export const SANDBOX_PERSISTENT_HOME_ROOTS = [
  ...new Set(Object.values(SANDBOX_HOME_VOLUMES).map((path) => path.split('/')[0])),
];
