import { z } from 'zod';

export const customDomainStatusSchema = z.enum(['pending', 'active', 'misconfigured']);
export type ICustomDomainStatus = z.infer<typeof customDomainStatusSchema>;

/** A DNS record that leads from the domain to the app. */
export const dnsRecordSchema = z.object({ type: z.enum(['A', 'CNAME']), name: z.string(), value: z.string() });
export type IDnsRecord = z.infer<typeof dnsRecordSchema>;

/** A DNS record that proves that the domain belongs to the user. */
export const verificationRecordSchema = z.object({ type: z.string(), domain: z.string(), value: z.string() });
export type IVerificationRecord = z.infer<typeof verificationRecordSchema>;

export const customDomainVoSchema = z.object({
  domain: z.string(),
  status: customDomainStatusSchema,
  verified: z.boolean(),
  dnsRecords: z.array(dnsRecordSchema),
  verificationRecords: z.array(verificationRecordSchema).optional(),
});
export type ICustomDomainVo = z.infer<typeof customDomainVoSchema>;
