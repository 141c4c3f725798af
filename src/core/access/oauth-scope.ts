import type { Action } from './action';

/**
 * The actions that an OAuth application may be granted. They are listed one by one, so that a new action of the
 * platform is not granted to every application by itself.
 */
export const OAUTH_ACTIONS = [
  'app|create',
  'app|delete',
  'app|read',
  'app|update',
  'base|create',
  'base|delete',
  'base|read',
  'base|read_all',
  'base|update',
  'base|table_import',
  'base|table_export',
  'base|query_data',
  'base|authority_matrix_config',
  'table|create',
  'table|delete',
  'table|export',
  'table|import',
  'table|read',
  'table|update',
  'table|trash_read',
  'table|trash_update',
  'table|trash_reset',
  'table|archive_read',
  'table|archive_manage',
  'view|create',
  'view|delete',
  'view|read',
  'view|update',
  'field|create',
  'field|delete',
  'field|read',
  'field|update',
  'record|comment',
  'record|create',
  'record|delete',
  'record|read',
  'record|update',
  'record|archive',
  'automation|create',
  'automation|delete',
  'automation|read',
  'automation|update',
  'routine|create',
  'routine|delete',
  'routine|read',
  'routine|update',
  'user|email_read',
  'user|integrations',
  'user|spaces_read',
  'user|notifications_send',
] as const satisfies Action[];

/** The OAuth application of our own command-line tool, known to the server and the tool alike. */
export const cliOAuthApp = {
  clientId: 'clt544nwl620k44x2gp',
  name: 'Orvane CLI',
  homepage: 'https://orvane.example/cli',
  description: 'Official Orvane AI Tools CLI — operate projects, tables, fields, views and records from your terminal.',
  logo: 'logo/email-logo',
  redirectUris: ['http://127.0.0.1/callback'],
  scopes: OAUTH_ACTIONS.filter((action) => action !== 'user|spaces_read' && action !== 'user|notifications_send'),
  allowDeviceFlow: true,
};

/** What tool-protocol clients ask for: as much as the command-line tool, but nothing about the user. */
export const mcpOAuthScopes = cliOAuthApp.scopes.filter((action) => !action.startsWith('user|'));
