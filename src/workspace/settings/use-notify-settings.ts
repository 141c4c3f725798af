import { updateUserNotifyMeta } from '@/api/user/update-user-notify-meta';
import { useChoices } from '@/shell/choices';
import { inTurn } from '@/shell/in-turn';
import { confirmUser } from '@/shell/session/check-user';
import { changeUser } from '@/shell/session/signed-in-user';
import { useSession } from '@/shell/session/use-session';

export type NotifySwitch = 'pushGate' | 'pushResult' | 'email';

/** The user's choices about notifications. A switch changes at once, and changes back if the server refuses. */
export function useNotifySettings() {
  const { id = '', notifyMeta } = useSession().user ?? {};
  const { chosen, choose } = useChoices<boolean>('notify-settings');

  const save = async (name: NotifySwitch, value: boolean) => {
    try {
      await inTurn('notify-settings', async () => updateUserNotifyMeta({ [name]: value }));
    } catch (error) {
      // The server may have stored the change all the same, or may have had another value before. So the user's settings are
      // read again.
      void confirmUser().catch(() => {});
      throw error;
    }
    changeUser(id, (user) => ({ notifyMeta: { ...user.notifyMeta, [name]: value } }));
  };

  return {
    pushGate: chosen('pushGate') ?? notifyMeta?.pushGate ?? true,
    pushResult: chosen('pushResult') ?? notifyMeta?.pushResult ?? true,
    email: chosen('email') ?? notifyMeta?.email ?? false,
    change: async (name: NotifySwitch, value: boolean) => choose(name, value, async () => save(name, value)),
  };
}
