import { z } from 'zod';

import { SUPPORT_EMOJIS } from './emojis';

export const commentReactionSymbolSchema = z.enum(SUPPORT_EMOJIS);

export const commentReactionSchema = z.array(
  z.object({ reaction: commentReactionSymbolSchema, user: z.array(z.string()) }),
);
export type ICommentReaction = z.infer<typeof commentReactionSchema>;

/** The reactions to a comment, each with the users who gave it. */
export const commentReactionDetailSchema = z.array(
  z.object({
    reaction: commentReactionSymbolSchema,
    user: z.array(z.object({ id: z.string(), name: z.string(), avatar: z.string().optional() })),
  }),
);
export type ICommentReactionDetail = z.infer<typeof commentReactionDetailSchema>;

export const updateCommentReactionRoSchema = z.object({ reaction: commentReactionSymbolSchema });
export type IUpdateCommentReactionRo = z.infer<typeof updateCommentReactionRoSchema>;
