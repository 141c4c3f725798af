import { z } from 'zod';

/** An address that users can open. Others, such as those of scripts and files, are refused. */
export const webUrlSchema = z.url({ protocol: /^https?$/ });
