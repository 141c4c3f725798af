import { getRandomString } from './random';

/** The beginning of an id, which tells what kind of thing the id belongs to. */
export enum IdPrefix {
  Space = 'spc',
  Base = 'bse',
  BaseNode = 'bno',
  BaseNodeFolder = 'bnf',
  Table = 'tbl',
  Field = 'fld',
  View = 'viw',
  Record = 'rec',
  Comment = 'com',
  Attachment = 'act',
  Choice = 'cho',
  Workflow = 'wfl',
  CredentialGrant = 'grt',
  WorkflowTrigger = 'wtr',
  WorkflowAction = 'wac',
  WorkflowDecision = 'wde',
  WorkflowRun = 'wrn',
  User = 'usr',
  Account = 'aco',
  Invitation = 'inv',
  Share = 'shr',
  Notification = 'not',
  AccessToken = 'acc',
  AuthorityMatrix = 'aut',
  AuthorityMatrixRole = 'aur',
  OAuthClient = 'clt',
  Window = 'win',
  RecordHistory = 'rhi',
  Plugin = 'plg',
  PluginInstall = 'pli',
  PluginUser = 'plu',
  PluginPanel = 'plp',
  Dashboard = 'dsh',
  RecordTrash = 'rtr',
  Operation = 'opr',
  Organization = 'org',
  OrganizationDepartment = 'odp',
  Integration = 'int',
  Template = 'tpl',
  TemplateCategory = 'tpc',
  Task = 'tsk',
  TaskRun = 'trn',
  Chat = 'cht',
  ChatMessage = 'cmm',
  Query = 'qry',
  App = 'app',
  AiProxyToken = 'apt',
  Routine = 'rtn',
  RoutineSnapshot = 'rsn',
  RoutineRun = 'rrn',
  ConnectorEventSource = 'ces',
  MediaTask = 'mgt',
  MediaTaskItem = 'mgi',
}

const prefixes = new Set<string>(Object.values(IdPrefix));

/** Gives the kind of thing that an id belongs to, or undefined for a text that is no id. */
export function identify(id: string): IdPrefix | undefined {
  const prefix = id.slice(0, 3);
  return prefixes.has(prefix) ? (prefix as IdPrefix) : undefined;
}

const generator =
  (prefix: IdPrefix, length = 16) =>
  () =>
    prefix + getRandomString(length);

export const generateSpaceId = generator(IdPrefix.Space);
export const generateBaseId = generator(IdPrefix.Base);
export const generateBaseNodeId = generator(IdPrefix.BaseNode);
export const generateBaseNodeFolderId = generator(IdPrefix.BaseNodeFolder);
export const generateTableId = generator(IdPrefix.Table);
export const generateFieldId = generator(IdPrefix.Field);
export const generateViewId = generator(IdPrefix.View);
export const generateRecordId = generator(IdPrefix.Record);
export const generateCommentId = generator(IdPrefix.Comment);
export const generateAttachmentId = generator(IdPrefix.Attachment);
export const generateChoiceId = generator(IdPrefix.Choice, 8);
export const generateWorkflowId = generator(IdPrefix.Workflow);
export const generateCredentialGrantId = generator(IdPrefix.CredentialGrant);
export const generateWorkflowTriggerId = generator(IdPrefix.WorkflowTrigger);
export const generateWorkflowActionId = generator(IdPrefix.WorkflowAction);
export const generateWorkflowDecisionId = generator(IdPrefix.WorkflowDecision);
export const generateUserId = generator(IdPrefix.User);
export const generateAccountId = generator(IdPrefix.Account);
export const generateInvitationId = generator(IdPrefix.Invitation);
export const generateShareId = generator(IdPrefix.Share);
export const generateNotificationId = generator(IdPrefix.Notification);
export const generateAccessTokenId = generator(IdPrefix.AccessToken);
export const generateAuthorityMatrixId = generator(IdPrefix.AuthorityMatrix);
export const generateAuthorityMatrixRoleId = generator(IdPrefix.AuthorityMatrixRole);
/** The ids of OAuth clients have small letters only. */
export const generateClientId = () => IdPrefix.OAuthClient + getRandomString(16).toLowerCase();
export const generateWindowId = generator(IdPrefix.Window);
export const generateRecordHistoryId = generator(IdPrefix.RecordHistory, 24);
export const generatePluginId = generator(IdPrefix.Plugin);
export const generatePluginInstallId = generator(IdPrefix.PluginInstall);
export const generatePluginUserId = generator(IdPrefix.PluginUser);
export const generatePluginPanelId = generator(IdPrefix.PluginPanel);
export const generateDashboardId = generator(IdPrefix.Dashboard, 12);
export const generateRecordTrashId = generator(IdPrefix.RecordTrash);
export const generateOperationId = generator(IdPrefix.Operation);
export const generateOrganizationId = generator(IdPrefix.Organization);
export const generateOrganizationDepartmentId = generator(IdPrefix.OrganizationDepartment);
export const generateIntegrationId = generator(IdPrefix.Integration);
export const generateTemplateId = generator(IdPrefix.Template);
export const generateTemplateCategoryId = generator(IdPrefix.TemplateCategory);
export const generateTaskId = generator(IdPrefix.Task);
export const generateTaskRunId = generator(IdPrefix.TaskRun);
export const generateChatId = generator(IdPrefix.Chat);
export const generateChatMessageId = generator(IdPrefix.ChatMessage);
export const generateQueryId = generator(IdPrefix.Query);
export const generateAppId = generator(IdPrefix.App);
export const generateAiProxyTokenId = generator(IdPrefix.AiProxyToken, 24);
export const generateRoutineId = generator(IdPrefix.Routine);
export const generateRoutineSnapshotId = generator(IdPrefix.RoutineSnapshot);
export const generateRoutineRunId = generator(IdPrefix.RoutineRun);
export const generateConnectorEventSourceId = generator(IdPrefix.ConnectorEventSource);
export const generateMediaTaskId = generator(IdPrefix.MediaTask);
export const generateMediaTaskItemId = generator(IdPrefix.MediaTaskItem);

export const generateSharePassword = () => getRandomString(8);
export const generateAiProxyTokenSign = () => getRandomString(48);
export const generateLogId = () => getRandomString(25);
