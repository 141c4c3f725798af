import { z } from 'zod';

/** An address that people are sent to: no script and no file. */
export const webUrlSchema = z.url({ protocol: /^https?$/ });
