/*
 * Turns route definitions and their handlers into a Hono router that holds both sides to the
 * contract. A call passes the session check, then its path, query and body are validated, and
 * after that the handler runs. What the handler returns is validated too, and goes out as JSON, as
 * an event stream or as an empty body. Refusals thrown on the way become error answers in one
 * place, the router's error handler.
 */
import { type Context, Hono } from 'hono';
import { streamSSE } from 'hono/streaming';
import type { z, ZodType } from 'zod';

import { jsonBody, type IRouteRecord } from '@/api/route';
import { ErrorCodeToStatusMap, HttpErrorCode } from '@/core/http-error';

import { reportProblem } from './problems';
import { findSession, type Session } from './sessions';

/**
 * Handlers read values as they are after parsing, with defaults and conversions applied, but they
 * answer with values as they are before parsing. Hence the two helpers.
 */
type Output<Schema> = Schema extends ZodType ? z.output<Schema> : undefined;
type Input<Schema> = Schema extends ZodType ? z.input<Schema> : void;
type SchemaOf<Part, MimeType extends string> = Part extends { content: Record<MimeType, { schema: infer Schema }> }
  ? Schema
  : undefined;
/**
 * Takes the schema of whichever media type the body has, while `SchemaOf` asks for a particular
 * one.
 */
type BodySchema<Part> = Part extends { content: { [mimeType: string]: { schema: infer Schema } } } ? Schema : undefined;
type Request<Route> = Route extends { request: infer Parts } ? Parts : object;
type Member<Parts, Key extends string> = Parts extends Record<Key, infer Value> ? Value : undefined;
type Responses<Route extends IRouteRecord> = Route['responses'][keyof Route['responses']];

/** A request that fits the contract, as a handler gets it. */
export interface Call<Route extends IRouteRecord> {
  params: Output<Member<Request<Route>, 'params'>>;
  query: Output<Member<Request<Route>, 'query'>>;
  body: Output<BodySchema<Member<Request<Route>, 'body'>>>;
  session: Session;
  context: Context;
}

/**
 * A route without a JSON schema gives `void` here, so its handler may return nothing.
 */
type Json<Route extends IRouteRecord> = Input<SchemaOf<Responses<Route>, 'application/json'>> | Response;
type Events<Route extends IRouteRecord> = SchemaOf<Responses<Route>, 'text/event-stream'>;

/**
 * A route whose responses include an event stream must be answered with an async iterable of
 * events, any other with a value or a promise of one.
 */
type Answer<Route extends IRouteRecord> =
  Events<Route> extends ZodType ? AsyncIterable<Input<Events<Route>>> : Json<Route> | Promise<Json<Route>>;

export interface RouteAnswer {
  route: IRouteRecord;
  isPublic: boolean;
  /**
   * Handlers of different routes share one array, so the type of the call is given up here;
   * `answer` has checked it against the route before.
   */
  handle: (call: any) => unknown;
}

/** Answers a route of the contract, for signed-in users. */
export const answer = <Route extends IRouteRecord>(
  route: Route,
  handle: (call: Call<Route>) => Answer<Route>,
): RouteAnswer => ({ route, handle, isPublic: false });

/** Answers a route for everybody, signed in or not. */
export const answerPublicly: typeof answer = (route, handle) => ({ ...answer(route, handle), isPublic: true });

/** Refuses a call the way an Orvane server does. */
export class Refusal extends Error {
  constructor(
    readonly code: HttpErrorCode,
    message: string,
    readonly data?: unknown,
  ) {
    super(message);
  }
}

const schemaOf = (part: ReturnType<typeof jsonBody> | { content?: any } | undefined, mimeType: string) =>
  part?.content?.[mimeType]?.schema as ZodType | undefined;

/**
 * Returns the parsed value, or undefined where the contract has no schema. Of several issues only
 * the first is told, with its path joined by dots, or "the whole" when the value itself is wrong.
 * A mismatch is both reported as a problem and thrown as a refusal.
 */
function check(schema: ZodType | undefined, value: unknown, what: string): unknown {
  if (!schema) return undefined;
  const result = schema.safeParse(value);
  if (result.success) return result.data;
  const [issue] = result.error.issues;
  const problem = `${what}: ${issue.path.join('.') || 'the whole'}: ${issue.message}`;
  reportProblem(problem);
  throw new Refusal(HttpErrorCode.VALIDATION_ERROR, problem);
}

/** Brackets behind a name make a list of a single value, too. */
function readQuery(context: Context) {
  // For example, `ids[]=a` gives `{ ids: ['a'] }`, `type=a&type=b` gives `{ type: ['a', 'b'] }`,
  // and `type=a` alone gives `{ type: 'a' }`.
  const lists = Object.entries(context.req.queries());
  return Object.fromEntries(
    lists.map(([key, values]) =>
      key.endsWith('[]') ? [key.slice(0, -2), values] : [key, values.length > 1 ? values : values[0]],
    ),
  );
}

/** A request without a body is one with an empty body. */
const readJson = async ({ req }: Context) => JSON.parse((await req.text()) || '{}');

async function readBody(context: Context, body: NonNullable<IRouteRecord['request']>['body'], what: string) {
  if (!body) return undefined;
  // Only the first media type of the contract counts; the content type that the client sent is not
  // looked at here.
  const [[mimeType, { schema }]] = Object.entries(body.content);
  const reading = mimeType === 'multipart/form-data' ? context.req.parseBody() : readJson(context);
  // A body that can't be read or parsed becomes undefined, so that the schema decides about it and
  // the caller gets a validation error rather than a server error.
  const content = await reading.catch(() => undefined);
  // The client has broken off the call, so the rest of the body never comes, and nobody reads the answer.
  if (context.env?.outgoing?.destroyed) throw new Refusal(HttpErrorCode.VALIDATION_ERROR, 'The call was broken off');
  return check(schema, content, what);
}

function streamEvents(context: Context, events: AsyncIterable<unknown>, schema: ZodType, what: string) {
  return streamSSE(context, async (stream) => {
    for await (const event of events) {
      // Checks each event just before it is sent. The event goes out as the handler gave it, not
      // as the schema parsed it.
      check(schema, event, `${what} sent`);
      await stream.writeSSE({ data: JSON.stringify(event) });
    }
  });
}

async function handleCall({ route, handle, isPublic }: RouteAnswer, context: Context): Promise<Response> {
  const what = `${route.method.toUpperCase()} ${route.path}`;
  const session = findSession(context);
  if (!session && !isPublic) throw new Refusal(HttpErrorCode.UNAUTHORIZED, 'Unauthorized');

  const { params, query, body } = route.request ?? {};
  // The arguments are worked out before the call, so a handler never starts on a request that
  // fails the contract. The path is checked first, then the query, then the body.
  const result = await handle({
    context,
    session,
    params: check(params, context.req.param(), `${what} got in its path`),
    query: check(query, readQuery(context), `${what} got in its query`),
    body: await readBody(context, body, `${what} got`),
  });
  // A handler that builds its own response bypasses the check of the answer.
  if (result instanceof Response) return result;

  // Keys that are whole numbers come in ascending order in JavaScript, so a route that lists 200
  // and 404 is answered with 200.
  const [status, response] = Object.entries(route.responses)[0];
  const eventSchema = schemaOf(response, 'text/event-stream');
  if (eventSchema) return streamEvents(context, result as AsyncIterable<unknown>, eventSchema, what);
  const schema = schemaOf(response, 'application/json');
  check(schema, result, `${what} answered`);
  return schema ? context.json(result as object, Number(status) as 200) : context.body(null, Number(status) as 200);
}

/** A placeholder sorts behind every fixed segment, so "/pin/list" is never taken for "/pin/{id}". */
const sortKey = ({ route }: RouteAnswer) => route.path.replace(/\{\w+\}/g, '\uffff');

export function createRouter(answers: RouteAnswer[]): Hono {
  const router = new Hono();
  // Sorts a copy, since `sort` would reorder the caller's array. Hono tries routes in the order in
  // which they were registered, so fixed paths have to come first.
  const sorted = [...answers].sort((a, b) => (sortKey(a) < sortKey(b) ? -1 : 1));
  for (const one of sorted) {
    router.on(one.route.method, one.route.path.replace(/\{(\w+)\}/g, ':$1'), (context) => handleCall(one, context));
  }
  // Has to stay behind the loop: registered earlier, it would answer the calls meant for the
  // routes.
  router.all('*', (context) => {
    const what = `${context.req.method} ${context.req.path}`;
    reportProblem(`${what}: the demo server does not know this call`);
    return context.json({ message: `Cannot ${what}`, code: HttpErrorCode.NOT_FOUND }, 404);
  });
  // A refusal is an expected answer and isn't reported here. Any other error is reported with its
  // stack, while the client gets a general message.
  router.onError((error, context) => {
    if (error instanceof Refusal) {
      const { message, code, data } = error;
      const status = ErrorCodeToStatusMap[code] as 400;
      return context.json({ message, code, data }, status);
    }
    reportProblem(`${context.req.method} ${context.req.path}: ${error.stack}`);
    return context.json({ message: 'Internal server error', code: HttpErrorCode.INTERNAL_SERVER_ERROR }, 500);
  });
  return router;
}
