import { z } from 'zod';

import { datetimeFormattingSchema } from '@/core/formatting/datetime-formatting';

export enum ResolvableNodeType {
  Literal = 'literal',
  Fact = 'fact',
  Array = 'array',
}

export enum PipeName {
  Uppercase = 'uppercase',
  Lowercase = 'lowercase',
  Capitalize = 'capitalize',
  Trim = 'trim',
  Length = 'length',
  ToString = 'toString',
  JSONStringify = 'jsonStringify',
  EncodeUrlComponent = 'encodeUrlComponent',
  FormatDate = 'formatDate',
}

const resolvableSchema = z.object({
  resolvable: z.literal(true).meta({ description: 'Need be resolved to static values before running' }),
});

export const literalNodeSchema = resolvableSchema.extend({
  type: z.literal(ResolvableNodeType.Literal),
  value: z.any().optional().meta({ description: 'Literal value' }),
});

/** Stands for a value from the result of an earlier node. */
export const factNodeSchema = resolvableSchema.extend({
  type: z.literal(ResolvableNodeType.Fact),
  path: z.string().optional().meta({ description: 'json-path syntax' }),
  keyStack: z.array(z.string()).optional().meta({ description: 'save select stack' }),
  params: z
    .object({
      pipes: z.array(z.enum(PipeName)).optional().meta({ description: 'Pipe functions to transform the fact value' }),
      pipeOptions: z
        .object({ formatDate: datetimeFormattingSchema.optional() })
        .optional()
        .meta({ description: 'Configuration options for pipes' }),
    })
    .optional(),
  fact: z.string().meta({ description: 'Fact name, actionId or triggerId' }),
});

export const textJoinNodeSchema = resolvableSchema.extend({
  type: z.literal(ResolvableNodeType.Array),
  nodes: z.array(z.discriminatedUnion('type', [literalNodeSchema, factNodeSchema])).meta({
    description: 'Array of literal and fact nodes, all value will be stringify and join together',
  }),
});

/** A value in a configuration. It may be found out only when the workflow runs. */
export const mixTextInputSchema = z
  .discriminatedUnion('type', [literalNodeSchema, factNodeSchema, textJoinNodeSchema])
  .nullable();
