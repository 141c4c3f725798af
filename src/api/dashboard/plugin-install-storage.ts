import { z } from 'zod';

/** What an installed plugin keeps. Only the plugin gives the keys their meaning. */
export const pluginInstallStorageSchema = z.record(z.string(), z.unknown());
export type IPluginInstallStorage = z.infer<typeof pluginInstallStorageSchema>;
