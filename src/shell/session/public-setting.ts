import { getPublicSetting } from '@/api/admin/get-public-setting';

/** What a server tells everybody. It stands apart because its schemas are many, and no start waits for it. */
export const fetchPublicSetting = async () => (await getPublicSetting()).data ?? {};
