import { getPublicSetting, type IPublicSettingVo } from '@/api/admin/get-public-setting';

import { listOf, text } from '../answer-form';

type PublicSetting = Partial<IPublicSettingVo>;

const forms = { socialAuthProviders: listOf(text), availableIntegrationProviders: listOf(text), buildVersion: text };

/**
 * Leaves out settings that have another form than expected. Like a missing setting, they mean that the server does not offer
 * something.
 */
export const readPublicSetting = (setting?: PublicSetting | null): PublicSetting =>
  Object.fromEntries(
    Object.entries(setting ?? {}).filter(
      ([name, value]) => !(name in forms) || forms[name as keyof typeof forms](value),
    ),
  );

/**
 * Reads the settings that the server tells everybody. This function has a file of its own because it loads many schemas, which
 * no start has to wait for.
 */
export const fetchPublicSetting = async () => readPublicSetting((await getPublicSetting()).data);
