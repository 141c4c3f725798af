import { getPublicSetting, type IPublicSettingVo } from '@/api/admin/get-public-setting';

import { listOf, text } from '../answer-form';

type PublicSetting = Partial<IPublicSettingVo>;

const forms = { socialAuthProviders: listOf(text), availableIntegrationProviders: listOf(text), buildVersion: text };

/** A missing member says that the server does not offer something, and one of another form says no more. */
export const readPublicSetting = (setting?: PublicSetting | null): PublicSetting =>
  Object.fromEntries(
    Object.entries(setting ?? {}).filter(
      ([name, value]) => !(name in forms) || forms[name as keyof typeof forms](value),
    ),
  );

/** What a server tells everybody. It stands apart because its schemas are many, and no start waits for it. */
export const fetchPublicSetting = async () => readPublicSetting((await getPublicSetting()).data);
