/*
 * Changes the caller's own profile and serves avatar images. The handlers write straight to the
 * user object that the session holds, so no save follows. An uploaded image is kept in memory
 * under a random id, by which avatarFiles finds it again.
 */
import { Hono } from 'hono';

import { UpdateUserAvatarRoute } from '@/api/user/update-user-avatar';
import { UpdateUserLangRoute } from '@/api/user/update-user-lang';
import { UpdateUserNameRoute } from '@/api/user/update-user-name';
import { UpdateUserNotifyMetaRoute } from '@/api/user/update-user-notify-meta';
import { getRandomString } from '@/core/random';

import { atStart } from '../at-start';
import { answer } from '../router';

const avatars = new Map<string, Blob>();
atStart(() => avatars.clear());

export const avatarFiles = new Hono().get('/demo/avatar/:id', (context) => {
  const image = avatars.get(context.req.param('id'));
  return image ? new Response(image) : context.notFound();
});

export const profileAnswers = [
  answer(UpdateUserNameRoute, ({ body, session }) => {
    session.user.me.name = body.name;
  }),

  answer(UpdateUserAvatarRoute, ({ body, session, context }) => {
    // A new address every time: clients keep an image for as long as its address stays.
    const id = getRandomString(16);
    // The former image stays in the map, so addresses given out earlier work until the next start.
    avatars.set(id, body.file);
    session.user.me.avatar = new URL(`/demo/avatar/${id}`, context.req.url).href;
  }),

  answer(UpdateUserNotifyMetaRoute, ({ body, session }) => {
    // Merges the body in, so settings it doesn't mention keep their values.
    Object.assign(session.user.me.notifyMeta, body);
  }),

  answer(UpdateUserLangRoute, ({ body, session }) => {
    session.user.me.lang = body.lang;
  }),
];
