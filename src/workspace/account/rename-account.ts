import { updateUserName } from '@/api/user/update-user-name';
import { inTurn } from '@/shell/in-turn';

export const renameAccount = async (name: string) =>
  void (await inTurn('account-name', async () => updateUserName({ name: name.trim() })));
