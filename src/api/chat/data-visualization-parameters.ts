import { z } from 'zod';

/** The input of the agent's tool for charts. The descriptions are written for the agent. */
export const dataVisualizationParametersSchema = z.object({
  question: z.string().meta({ description: "The user's question, with its requirements and full context" }),
  filePath: z.string().optional().meta({
    description: 'The path of a visualization page made earlier: it is updated instead of a new one being made',
  }),
  title: z.string().meta({ description: 'The title of the visualization page' }),
  visualizationData: z.string().meta({ description: 'The data to show, as JSON text' }),
});
export type IDataVisualizationParameters = z.infer<typeof dataVisualizationParametersSchema>;
