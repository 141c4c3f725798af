import type { ZodType } from 'zod';

import type { IOpenApiDocument } from './open-api-document';
import { type IRouteRecord, repeatsKeys } from './route';

type Schema = Record<string, any>;

interface IParameter {
  name: string;
  required?: boolean;
  schema: Schema;
}

const isList = ({ type }: Schema) => type === 'array';

/**
 * Describes a parameter as it is written into the address: a list has brackets behind its name, and each property of an
 * object is a parameter of its own.
 */
function queryParametersOf(parameter: IParameter): IParameter[] {
  const { name, required, schema } = parameter;
  if (isList(schema)) return [{ ...parameter, name: `${name}[]` }];
  if (schema.properties) {
    return Object.entries<Schema>(schema.properties).flatMap(([key, member]) =>
      queryParametersOf({
        ...parameter,
        name: `${name}[${key}]`,
        required: required && schema.required?.includes(key),
        schema: member,
      }),
    );
  }
  const list = schema.anyOf?.find(isList);
  if (!list) return [parameter];
  const { anyOf, example, ...rest } = schema;
  const single = { ...rest, anyOf: anyOf.filter((variant: Schema) => variant !== list) };
  return [
    { ...parameter, required: false, schema: single },
    // A parameter that may be a list or a single value has one example, which shows the list.
    ...queryParametersOf({ ...parameter, required: false, schema: { ...list, example } }),
  ];
}

/**
 * The generator describes a value that is converted from text as nullable, and forgets the default of a value whose
 * type is given. This puts both right.
 */
function tellAsRead({ schema }: IParameter, member: ZodType) {
  delete schema.nullable;
  const { data } = member.safeParse(undefined);
  if (typeof data === schema.type) schema.default = data;
}

/** The generator knows only the names of the parameters in a query. This adds how they are written into the address. */
export function tellQueriesAsSent(document: IOpenApiDocument, routes: IRouteRecord[]) {
  // If two records have the same path and method, the document describes the later one.
  const operations = new Map(routes.map((route) => [document.paths[route.path]?.[route.method], route]));
  for (const [operation, { request }] of operations) {
    const query = request?.query;
    if (!operation?.parameters || !query) continue;
    operation.parameters = operation.parameters.flatMap((parameter: any) => {
      if (parameter.in !== 'query') return parameter;
      tellAsRead(parameter, query.shape[parameter.name]);
      return repeatsKeys(query) ? parameter : queryParametersOf(parameter);
    }) as typeof operation.parameters;
  }
}
