import { z } from 'zod';

/** A file in a form. */
export const filePartSchema = z.custom<Blob>((part) => part instanceof Blob).meta({ type: 'string', format: 'binary' });
