/*
 * Lets the owner change an app's title, icon and login, and serves the icons that were uploaded.
 * An icon is kept in memory under an id, and the site information holds only its address, which
 * leads back to `appIconFiles`. New site information counts as a new version of the code, while a
 * change of the login does not.
 */
import { Hono } from 'hono';

import { getAppSiteInfoRoute } from '@/api/app/site-info/get-app-site-info';
import type { IAppSiteIcon } from '@/api/app/site-info/site-icon';
import { updateAppSiteInfoRoute } from '@/api/app/site-info/update-app-site-info';
import { updateAppLoginConfigRoute } from '@/api/app/update-app-login-config';
import { getRandomString } from '@/core/random';

import { atStart } from '../at-start';
import { answer } from '../router';
import { addVersion, configOf, findApp } from './built-apps';

const icons = new Map<string, IAppSiteIcon>();
atStart(() => icons.clear());

/**
 * Headers for icons. An icon may be a drawing that contains scripts, and these headers keep them from running when it is
 * opened as a page.
 */
const IMAGE_ONLY = {
  'Content-Security-Policy': "default-src 'none'; style-src 'unsafe-inline'; sandbox",
  'X-Content-Type-Options': 'nosniff',
};

export const appIconFiles = new Hono().get('/demo/app-icon/:id', (context) => {
  const icon = icons.get(context.req.param('id'));
  if (!icon) return context.notFound();
  return context.body(Buffer.from(icon.content, 'base64'), 200, { ...IMAGE_ONLY, 'Content-Type': icon.mimeType });
});

export const appSettingsAnswers = [
  answer(getAppSiteInfoRoute, (call) => findApp(call, 'app|update').app.siteInfo),

  answer(updateAppSiteInfoRoute, (call) => {
    const { app } = findApp(call, 'app|update');
    const { icon, ...texts } = call.body;
    Object.assign(app.siteInfo, texts);
    // The icon has three cases: left out, the present one stays; null, the app goes back to the
    // default; otherwise the new one is stored.
    if (icon === null) Object.assign(app.siteInfo, { isDefaultIcon: true, iconUrl: undefined });
    if (icon) {
      // Each upload gets a new id and so a new address, which keeps a browser from showing the old
      // picture from its cache. Earlier entries stay, so a copied app that carries the old address
      // can still load its icon.
      const id = getRandomString(16);
      icons.set(id, icon);
      const iconUrl = new URL(`/demo/app-icon/${id}`, call.context.req.url).href;
      Object.assign(app.siteInfo, { isDefaultIcon: false, iconUrl });
    }
    return { version: addVersion(app, 'New site information', call.session.user.me.id) };
  }),

  answer(updateAppLoginConfigRoute, (call) => {
    const { app } = findApp(call, 'app|update');
    // Has to be taken before the assignment. The settings are compared as JSON, so sending the
    // same ones again reports no reload.
    const before = configOf(app);
    app.loginConfig = call.body.loginConfig;
    return { id: call.params.appId, loginConfig: app.loginConfig, previewReloaded: before !== configOf(app) };
  }),
];
