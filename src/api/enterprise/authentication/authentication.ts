import { z } from 'zod';

import { webUrlSchema } from '../../web-url';

export enum AuthenticationType {
  OIDC = 'oidc',
  FEISHU = 'feishu',
}

export const oidcAuthenticationConfigSchema = z.object({
  clientId: z.string().min(1),
  clientSecret: z.string().min(1),
  authorizationUrl: webUrlSchema,
  tokenUrl: webUrlSchema,
  userInfoUrl: webUrlSchema,
  issuer: webUrlSchema,
});
export const feishuAuthenticationConfigSchema = z.object({ appId: z.string().min(1), appSecret: z.string().min(1) });

export const oidcAuthenticationSchema = z.object({
  type: z.literal(AuthenticationType.OIDC),
  config: oidcAuthenticationConfigSchema,
});
export const feishuAuthenticationSchema = z.object({
  type: z.literal(AuthenticationType.FEISHU),
  config: feishuAuthenticationConfigSchema,
});

/** A service with which the members of an organization or of a space sign in. */
export const authenticationSchema = z.discriminatedUnion('type', [
  feishuAuthenticationSchema,
  oidcAuthenticationSchema,
]);

const answered = { id: z.string(), name: z.string() };

export const getAuthenticationVoSchema = z.discriminatedUnion('type', [
  feishuAuthenticationSchema.extend(answered),
  oidcAuthenticationSchema.extend(answered),
]);
export type IGetAuthenticationVo = z.infer<typeof getAuthenticationVoSchema>;

export const getAuthenticationListVoSchema = z.array(getAuthenticationVoSchema);
export type IGetAuthenticationListVo = z.infer<typeof getAuthenticationListVoSchema>;

const sent = {
  id: z
    .string()
    .regex(/^[\da-zA-Z]{12}$/)
    .optional()
    .meta({ description: 'The id that a new provider is to have' }),
  name: z.string(),
};

export const createAuthenticationRoSchema = z.discriminatedUnion('type', [
  feishuAuthenticationSchema.extend(sent),
  oidcAuthenticationSchema.extend(sent),
]);
export type ICreateAuthenticationRo = z.input<typeof createAuthenticationRoSchema>;

export const createAuthenticationVoSchema = getAuthenticationVoSchema;
export type ICreateAuthenticationVo = z.infer<typeof createAuthenticationVoSchema>;
