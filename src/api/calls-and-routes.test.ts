import { dirname, relative } from 'node:path';
import ts from 'typescript';

import { apiClient } from './api-client';
import './index';
import './root';
import { getOpenApiDocumentation, type IOpenApiDocument } from './open-api-document';

/**
 * Each call function and the route record beside it name the same method, path and answer. What a file declares is read
 * from its types, what a call sends is seen by making it. So this finds every endpoint by itself.
 */

/** The server does not document these: they have a call, but no route record. */
const UNDOCUMENTED = [
  'appChat',
  'createApp',
  'createWorkflow',
  'deleteQueuedAppChatMessage',
  'deleteSlot',
  'downloadSandboxFile',
  'getAiModelCatalogRules',
  'getAiModelCatalogStatus',
  'getApp',
  'getAppList',
  'getAppSummary',
  'getAppSummaryList',
  'getBaseLevelShare',
  'getImportStatus',
  'getObservabilityWorkflowRunHistoryDetail',
  'inspectAiModelCatalog',
  'listAiModelCatalogModels',
  'listSandboxFiles',
  'openNewChat',
  'refreshAiModelCatalog',
  'resolveSandboxPrincipals',
  'resumeAppChatQueue',
  'saveQueryParams',
  'sendAdminNotification',
  'steerAppChat',
  'stopAppChat',
  'testIntegrationLLM',
  'triggerAppChat',
  'updateAiModelCatalogRules',
  'updateAppToolOutput',
];

/** Documented otherwise than they are: an upload that storages want as PUT, bytes told as text, an answer read as it streams. */
const DOCUMENTED_OTHERWISE = ['uploadFile', 'downloadSkill', 'aiGenerateStream'];

/** Send as lists what the document tells as JSON text. The server reads both. */
const READ_EITHER_WAY = ['getRecordIndex', 'getShareViewRecords'];

// The types of all endpoints take a while to work out.
jest.setTimeout(180_000);

const ROOT = dirname(dirname(__dirname));
const { config } = ts.readConfigFile(`${ROOT}/tsconfig.json`, ts.sys.readFile);
const { options } = ts.parseJsonConfigFileContent({ ...config, files: [] }, ts.sys, ROOT);
const files = ts.sys.readDirectory(__dirname, ['.ts'], ['**/*.test.ts', '**/index.ts', '**/root.ts'], ['*/**/*']);
const indexes = ['index.ts', 'root.ts'].map((name) => `${__dirname}/${name}`);
const program = ts.createProgram([...files, ...indexes], { ...options, types: ['node'] });
const checker = program.getTypeChecker();

const memberOf = (type: ts.Type | undefined, ...names: string[]) =>
  names.reduce<ts.Type | undefined>((from, name) => {
    const symbol = from && checker.getPropertyOfType(from, name);
    return symbol && checker.getTypeOfSymbol(symbol);
  }, type);

const literal = (type?: ts.Type) => (type?.isStringLiteral() ? type.value : '(not known to the types)');

function describeRoute(type: ts.Type) {
  const responses = memberOf(type, 'responses')!;
  const success = checker.getPropertiesOfType(responses).find(({ name }) => name.startsWith('2'));
  const content = success && memberOf(responses, success.name, 'content');
  const [mimeType] = content ? checker.getPropertiesOfType(content) : [];
  const schema = mimeType && memberOf(content, mimeType.name, 'schema', '_zod');
  return {
    method: literal(memberOf(type, 'method')).toUpperCase(),
    path: literal(memberOf(type, 'path')),
    /** As it travels, and as the schema reads it; none where the answer is a stream or not documented. */
    answers: mimeType?.name === 'text/event-stream' ? [] : [memberOf(schema, 'input'), memberOf(schema, 'output')],
  };
}
type Route = ReturnType<typeof describeRoute>;

function routesIn(node: ts.Node): Route[] {
  if (ts.isCallExpression(node) && node.expression.getText() === 'registerRoute') {
    return [describeRoute(checker.getTypeAtLocation(node))];
  }
  const found: Route[] = [];
  ts.forEachChild(node, (child) => void found.push(...routesIn(child)));
  return found;
}

const BUILT_IN: Record<string, unknown> = {
  Blob: new Blob(),
  AbortSignal: new AbortController().signal,
  AxiosRequestConfig: {},
};

const typeArgumentsOf = (type: ts.Type) => checker.getTypeArguments(type as ts.TypeReference);

/** A value of the type, with all that a query can hold. A text is its own name, so that the path tells where it went. */
function sampleOf(type: ts.Type, name: string, depth = 0): unknown {
  const { Undefined, Null, Any, Unknown, StringLike, NumberLike, BooleanLike } = ts.TypeFlags;
  const variants = type.isUnion() ? type.types : [type];
  const one = variants.find(({ flags }) => !(flags & (Undefined | Null))) ?? type;
  if (one.isLiteral()) return one.value;
  if (one.flags & (StringLike | Any | Unknown)) return name;
  if (one.flags & NumberLike) return 1;
  if (one.flags & BooleanLike) return true;
  if (one.symbol?.name in BUILT_IN) return BUILT_IN[one.symbol.name];
  if (one.getCallSignatures().length) return () => {};
  if (checker.isTupleType(one)) return typeArgumentsOf(one).map((each) => sampleOf(each, name, depth + 1));
  const [item] = checker.isArrayType(one) ? typeArgumentsOf(one) : [];
  if (item) return Array.from({ length: 2 }, () => sampleOf(item, name, depth + 1));
  const members = depth > 3 ? [] : checker.getPropertiesOfType(one);
  const wanted = members.filter(({ flags }) => depth === 0 || !(flags & ts.SymbolFlags.Optional));
  return Object.fromEntries(
    wanted.map((member) => [member.name, sampleOf(checker.getTypeOfSymbol(member), member.name, depth + 1)]),
  );
}

/** Makes the call, without a server, and tells what it asked for first. */
async function requestOf(call: (...args: unknown[]) => Promise<unknown>, args: unknown[]) {
  const sent: { request: string; query?: string }[] = [];
  const take = async (method: string, url: string) => {
    const [path, query] = url.split('?');
    sent.push({ request: `${method.toUpperCase()} ${decodeURIComponent(path)}`, query });
    throw new Error('no server');
  };
  apiClient.defaults.adapter = (request) => take(request.method!, apiClient.getUri(request));
  jest.spyOn(globalThis, 'fetch').mockImplementation((url, init) => take(init?.method ?? 'GET', String(url)));
  const failure = await call(...args).catch((error: Error) => error.message);
  return sent[0] ?? { request: `nothing (${failure})` };
}

/** What stands in a query otherwise than the API document tells it: under another name, or several values as one. */
function toldOtherwise(document: IOpenApiDocument, { method, path }: Route, query?: string) {
  const { parameters = [] } = document.paths[path]?.[method.toLowerCase() as 'get'] ?? {};
  const told = new Map(parameters.map((each: any) => [each.name as string, each.schema]));
  const bare = (name: string) => name.split('[')[0];
  const sent = new URLSearchParams(query);
  return [...new Set(sent.keys())].filter((name) => {
    const schema = told.get(name);
    if (!schema) return [...told.keys()].some((other) => bare(other) === bare(name));
    return !schema.anyOf && (schema.type === 'array') !== sent.getAll(name).length > 1;
  });
}

const sameType = (one: ts.Type, other: ts.Type) =>
  !((one.flags ^ other.flags) & ts.TypeFlags.Any) &&
  checker.isTypeAssignableTo(one, other) &&
  checker.isTypeAssignableTo(other, one);

async function complaintAbout(
  document: IOpenApiDocument,
  file: string,
  routes: Route[],
  name: string,
  signature: ts.Signature,
) {
  const args = signature.parameters.map((each) => [each.name, sampleOf(checker.getTypeOfSymbol(each), each.name)]);
  const values: Record<string, unknown> = Object.fromEntries(args);
  const { request, query } = await requestOf(
    require(file)[name],
    args.map(([, value]) => value),
  );
  const requestTo = ({ method, path }: Route) =>
    `${method} /api${path.replace(/^\/api(?=\/)/, '').replace(/{(\w+)}/g, (_, id) => String(values[id] ?? id))}`;
  const route = routes.find((each) => requestTo(each) === request);
  if (!route)
    return `sends ${request}, and the route records beside it name: ${routes.map(requestTo).join(', ') || 'nothing'}`;

  const otherwise = READ_EITHER_WAY.includes(name) ? [] : toldOtherwise(document, route, query);
  if (otherwise.length) return `sends ${otherwise.join(', ')} otherwise than the API document tells`;

  const result = checker.getAwaitedType(signature.getReturnType())!;
  const answer = memberOf(result, 'config') ? memberOf(result, 'data')! : result;
  const told = route.answers.filter((each) => each !== undefined);
  if (!told.length || told.some((each) => sameType(each, answer))) return undefined;
  return `gives ${checker.typeToString(answer)}, and its route record tells: ${checker.typeToString(told[0])}`;
}

const exportsOf = (file: string) =>
  checker.getExportsOfModule(checker.getSymbolAtLocation(program.getSourceFile(file)!)!);

/** What outside callers find. The other functions only help the calls. */
const offered = new Set(indexes.flatMap(exportsOf));

const callsIn = (file: string) =>
  exportsOf(file).flatMap((symbol) => {
    const [signature] = checker.getTypeOfSymbol(symbol).getCallSignatures();
    const isCall = signature?.getReturnType().symbol?.name === 'Promise';
    return isCall ? [{ name: symbol.name, signature, isOffered: offered.has(symbol) }] : [];
  });

test('each call and its route record name the same method, path, query and answer', async () => {
  const document = await getOpenApiDocumentation();
  const complaints: string[] = [];
  for (const file of files) {
    const routes = routesIn(program.getSourceFile(file)!);
    for (const { name, signature, isOffered } of callsIn(file)) {
      if (routes.length ? DOCUMENTED_OTHERWISE.includes(name) : UNDOCUMENTED.includes(name)) continue;
      if (!isOffered && !routes.length) continue;
      const complaint = isOffered
        ? await complaintAbout(document, file, routes, name, signature)
        : 'is in neither index';
      if (complaint) complaints.push(`${relative(ROOT, file)}: ${name} ${complaint}`);
    }
  }
  expect(complaints).toEqual([]);
});
