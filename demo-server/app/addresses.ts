/*
 * Gives a published app its address and lets its owner change what the address is made of: the
 * prefix and a domain of its own. The handlers change the record that `findApp` returns, and
 * `addressOf` works out the address from that record at each call, so no finished address has to
 * be kept in step here. A domain goes from pending through misconfigured to active, and only an
 * active one takes the place of the system address. Each handler asks for the right to update the
 * app.
 */
import { z } from 'zod';

import { appParamsSchema } from '@/api/app/app-params';
import { ADD_CUSTOM_DOMAIN, addCustomDomainRoSchema } from '@/api/app/domain/add-custom-domain';
import { customDomainVoSchema, type ICustomDomainVo, type IDnsRecord } from '@/api/app/domain/custom-domain';
import { refreshAppAccessLinkRoute } from '@/api/app/domain/refresh-app-access-link';
import { REMOVE_CUSTOM_DOMAIN } from '@/api/app/domain/remove-custom-domain';
import {
  type IUpdateAppSystemDomainPrefixVo,
  updateAppSystemDomainPrefixRoute,
} from '@/api/app/domain/update-app-system-domain-prefix';
import { VERIFY_CUSTOM_DOMAIN } from '@/api/app/domain/verify-custom-domain';
import { jsonBody, jsonResponse } from '@/api/route';
import { HttpErrorCode } from '@/core/http-error';

import { answer, Refusal } from '../router';
import { nodes } from '../workspace';
import { builtApp, findApp, type AppNode, type BuiltApp } from './built-apps';

/** Browsers look for such names on their own machine, where the demo server shows the apps. */
const systemDomain = () => `localhost:${process.env.PORT ?? 4870}`;
const HOST_DOMAIN = 'orvane.example';

/** Where the owner reaches the published app, and what the address is made of. */
export function addressOf({ resourceMeta }: AppNode, { prefix, customDomain, isLinkStale }: BuiltApp) {
  // A domain that is still pending or misconfigured counts as none, so the app stays reachable at
  // its system address until the domain is verified.
  const own = customDomain?.status === 'active' ? `https://${customDomain.domain}` : undefined;
  const systemDomainUrl = `http://${prefix}.${systemDomain()}`;
  // Without a published version both `accessUrl` and its type are null, even if a domain is
  // active, and the link is not reported as stale.
  const isPublished = Boolean(resourceMeta.publishedVersion);
  return {
    systemDomainPrefix: prefix,
    systemDomain: systemDomain(),
    systemDomainUrl,
    accessUrl: isPublished ? (own ?? systemDomainUrl) : null,
    accessUrlType: isPublished ? (own ? 'custom' : 'system') : null,
    accessUrlNeedsRefresh: isPublished && isLinkStale,
  } satisfies IUpdateAppSystemDomainPrefixVo;
}

/** Registries that give out names one label further down. */
const LONG_SUFFIX = /\.(co|com|org|net|ac|gov)\.[a-z]{2}$/;

function recordOf(domain: string): IDnsRecord {
  // What is left of the name after the part that was registered. `shop.acme.co.uk` matches the
  // long suffix, loses three labels and leaves `shop`, so it gets a CNAME. `acme.co.uk` leaves
  // nothing, as does `acme.example`, which loses two labels. Such a bare domain gets an A record
  // at `@`, because DNS allows no CNAME at the top of a zone.
  const host = domain.split('.').slice(0, LONG_SUFFIX.test(domain) ? -3 : -2);
  return host.length
    ? { type: 'CNAME', name: host.join('.'), value: `cname.${HOST_DOMAIN}` }
    : { type: 'A', name: '@', value: '203.0.113.10' };
}

const tags = ['app'];
const request = { params: appParamsSchema };
const responses = { 200: jsonResponse('The domain', customDomainVoSchema) };

export const addressAnswers = [
  answer(
    {
      method: 'post',
      path: ADD_CUSTOM_DOMAIN,
      request: { ...request, body: jsonBody(addCustomDomainRoSchema) },
      responses,
      tags,
    },
    (call) => {
      const { app } = findApp(call, 'app|update');
      const { domain } = call.body;
      const dnsRecords = [recordOf(domain)];
      const verificationRecords = [{ type: 'TXT', domain: `_orvane.${domain}`, value: `app=${call.params.appId}` }];
      // Replaces a domain that was there before, so verification starts again from pending.
      app.customDomain = { domain, status: 'pending', verified: false, dnsRecords, verificationRecords };
      return app.customDomain;
    },
  ),

  answer({ method: 'get', path: VERIFY_CUSTOM_DOMAIN, request, responses, tags }, (call) => {
    const { app } = findApp(call, 'app|update');
    if (!app.customDomain) throw new Refusal(HttpErrorCode.NOT_FOUND, 'The app has no domain of its own');
    // The records are found at the second look, as if they took their time.
    const isFound = app.customDomain.status !== 'pending';
    // The first call finds pending and answers misconfigured; the second finds misconfigured and
    // answers active. Later calls leave it active.
    const found: Partial<ICustomDomainVo> = isFound
      ? { status: 'active', verified: true, verificationRecords: undefined }
      : { status: 'misconfigured' };
    return Object.assign(app.customDomain, found);
  }),

  answer(
    {
      method: 'delete',
      path: REMOVE_CUSTOM_DOMAIN,
      request,
      responses: { 200: jsonResponse('The domain is gone', z.null()) },
      tags,
    },
    (call) => {
      const { app } = findApp(call, 'app|update');
      // Has to be read before the domain is cleared in the next step. Only an active domain was
      // part of the address, so only its removal changes where the app is reached.
      app.isLinkStale = app.customDomain?.status === 'active';
      app.customDomain = undefined;
      return null;
    },
  ),

  answer(updateAppSystemDomainPrefixRoute, (call) => {
    const { node, app } = findApp(call, 'app|update');
    const { prefix } = call.body;
    // Apps of all bases are compared, because they share one system domain. The app itself is left
    // out, so sending its present prefix again is no conflict.
    const others = nodes.filter(
      (other): other is AppNode => other !== node && other.resourceType === node.resourceType,
    );
    if (others.some((other) => builtApp(other).prefix === prefix)) {
      throw new Refusal(HttpErrorCode.CONFLICT, `"${prefix}" is taken`);
    }
    app.prefix = prefix;
    return addressOf(node, app);
  }),

  answer(refreshAppAccessLinkRoute, (call) => {
    const { node, app } = findApp(call, 'app|update');
    app.isLinkStale = false;
    return addressOf(node, app);
  }),
];
