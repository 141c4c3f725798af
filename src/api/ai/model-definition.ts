import { z } from 'zod';

// "Defination" is misspelt in the requests and answers of the server, so it has to stay.

/** What a model produces, if it is charged by the piece. */
export enum ModelOutputType {
  Image = 'image',
  Audio = 'audio',
  Video = 'video',
}

export const textModelDefinationSchema = z.object({
  inputRate: z.number().meta({ example: 0.001, description: 'The number of credits spent using a prompt token' }),
  outputRate: z.number().meta({ example: 0.0025, description: 'The number of credits spent using a completion token' }),
  visionEnable: z.boolean().optional().meta({ description: 'Whether to enable vision' }),
  audioEnable: z.boolean().optional().meta({ description: 'Whether to enable audio' }),
  videoEnable: z.boolean().optional().meta({ description: 'Whether to enable video' }),
  deepThinkEnable: z.boolean().optional().meta({ description: 'Whether to enable deep think' }),
});

export const imageModelDefinationSchema = z.object({
  usagePerUnit: z.number().meta({ example: 100, description: 'The number of credits spent for generating one image' }),
  outputType: z.enum(ModelOutputType),
});

export const modelDefinationSchema = z.union([textModelDefinationSchema, imageModelDefinationSchema]);

export const modelDefinationMapSchema = z.record(z.string(), modelDefinationSchema);
