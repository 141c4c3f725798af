import { z } from 'zod';

/** What the analysis found out about a formula field. */
export const tableQueryOpsFormulaEvidenceVoSchema = z.object({
  formulaFieldId: z.string().optional(),
  referencedFieldIds: z.array(z.string()),
  functionNames: z.array(z.string()),
  sourceKind: z.enum(['formula_result', 'formula_source', 'formula_expression']).optional(),
  skippedReasons: z.array(z.string()),
  expressionIndexable: z.boolean().optional(),
  expressionIndexSkippedReasons: z.array(z.string()).optional(),
  predicatePushdown: z
    .object({
      supported: z.boolean(),
      operatorFamilies: z.array(z.string()),
      sourceFunctionNames: z.array(z.string()),
      skippedReasons: z.array(z.string()),
    })
    .optional(),
});
