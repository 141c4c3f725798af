import { z } from 'zod';

import type { IRouteRecord } from './route';

type Schema = Record<string, any>;

interface IParameter {
  name: string;
  required?: boolean;
  schema: Schema;
}

/** One for each placeholder of the path, whatever the record says of them. */
export function pathParameters({ path, request }: IRouteRecord) {
  const names = Array.from(path.matchAll(/{(\w+)}/g), ([, name]) => name);
  return z.object(Object.fromEntries(names.map((name) => [name, request?.params?.shape[name] ?? z.string()])));
}

const isList = ({ type }: Schema) => type === 'array';

/** A member of a query as it travels: a list has brackets behind its name, and what is in an object goes one by one. */
export function queryParametersOf(parameter: IParameter): IParameter[] {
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
    ...queryParametersOf({ ...parameter, required: false, schema: list }),
  ];
}
