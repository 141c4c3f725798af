import { z } from 'zod';

export enum TemplateKind {
  Template = 'template',
  Solution = 'solution',
}
export const templateKindSchema = z.enum(TemplateKind);
