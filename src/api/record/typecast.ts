import { z } from 'zod';

export const typecastSchema = z.boolean().optional().meta({
  description:
    'Converts the given cell values to the types of their fields. It is off by default to keep data intact, and helps when data comes from an outside source.',
});
