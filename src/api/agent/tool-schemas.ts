import { generateAppToolSchema, getAppsToolSchema } from './app-tools';
import {
  activateAutomationToolSchema,
  generateScriptActionToolSchema,
  getAutomationRunsToolSchema,
  getAutomationsToolSchema,
  getAutomationToolSchema,
  getScriptInputToolSchema,
  testAutomationNodeToolSchema,
} from './automation-tools';
import {
  createFieldToolSchema,
  deleteFieldToolSchema,
  getFieldsToolSchema,
  updateFieldToolSchema,
} from './field-tools';
import {
  activateToolSchema,
  getDocToolSchema,
  getOrvaneApiToolSchema,
  loadAttachmentToolSchema,
  updateBaseToolSchema,
  waitToolSchema,
} from './general-tools';
import {
  createRecordsToolSchema,
  deleteRecordsToolSchema,
  getRecordsToolSchema,
  updateRecordsToolSchema,
} from './record-tools';
import { setupAutomationTriggerToolSchema } from './setup-automation-trigger-tool';
import {
  createTableToolSchema,
  deleteTableToolSchema,
  getTablesMetaToolSchema,
  importDataToolSchema,
  sqlQueryToolSchema,
  updateTableToolSchema,
} from './table-tools';
import {
  createViewToolSchema,
  deleteViewToolSchema,
  getTableViewsToolSchema,
  getViewsToolSchema,
  updateViewToolSchema,
} from './view-tools';

/** The input and output of every tool, by the name under which the agent calls the tool. */
export const toolSchemas = {
  'get-records': getRecordsToolSchema,
  'get-fields': getFieldsToolSchema,
  'get-tables-meta': getTablesMetaToolSchema,
  'get-views': getViewsToolSchema,
  'get-table-views': getTableViewsToolSchema,
  'sql-query': sqlQueryToolSchema,
  'create-table': createTableToolSchema,
  'update-table': updateTableToolSchema,
  'delete-table': deleteTableToolSchema,
  'create-records': createRecordsToolSchema,
  'update-records': updateRecordsToolSchema,
  'delete-records': deleteRecordsToolSchema,
  'create-view': createViewToolSchema,
  'update-view': updateViewToolSchema,
  'delete-view': deleteViewToolSchema,
  'create-field': createFieldToolSchema,
  'update-field': updateFieldToolSchema,
  'delete-field': deleteFieldToolSchema,
  'get-doc': getDocToolSchema,
  'load-attachment': loadAttachmentToolSchema,
  'import-data': importDataToolSchema,
  'generate-script-action': generateScriptActionToolSchema,
  'get-script-input': getScriptInputToolSchema,
  'get-orvane-api': getOrvaneApiToolSchema,
  'update-base': updateBaseToolSchema,
  'get-apps': getAppsToolSchema,
  'generate-app': generateAppToolSchema,
  'get-automations': getAutomationsToolSchema,
  'get-automation': getAutomationToolSchema,
  'setup-automation-trigger': setupAutomationTriggerToolSchema,
  'test-automation-node': testAutomationNodeToolSchema,
  'activate-automation': activateAutomationToolSchema,
  'get-automation-runs': getAutomationRunsToolSchema,
  wait: waitToolSchema,
  'activate-tool': activateToolSchema,
};

export type ToolName = keyof typeof toolSchemas;

export const hasToolSchema = (name: string): name is ToolName => Object.hasOwn(toolSchemas, name);

export const getToolSchema = (name: string) => (hasToolSchema(name) ? toolSchemas[name] : undefined);

export const validateToolInput = (name: ToolName, input: unknown) => toolSchemas[name].input.safeParse(input);

export const validateToolOutput = (name: ToolName, output: unknown) => toolSchemas[name].output.safeParse(output);
