import { dirname } from 'node:path';
import ts from 'typescript';

/** Reads from the types of `src/api` which routes and calls its files declare. */

const ROOT = dirname(__dirname);
const FOLDER = `${ROOT}/src/api`;
const { config } = ts.readConfigFile(`${ROOT}/tsconfig.json`, ts.sys.readFile);
const { options } = ts.parseJsonConfigFileContent({ ...config, files: [] }, ts.sys, ROOT);
export const endpointFiles = ts.sys.readDirectory(
  FOLDER,
  ['.ts'],
  ['**/*.test.ts', '**/index.ts', '**/root.ts'],
  ['*/**/*'],
);
const indexes = ['index.ts', 'root.ts'].map((name) => `${FOLDER}/${name}`);
const program = ts.createProgram([...endpointFiles, ...indexes], { ...options, types: ['node'] });
export const checker = program.getTypeChecker();

export const memberOf = (type: ts.Type | undefined, ...names: string[]) =>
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
  const body = memberOf(type, 'request', 'body', 'content', 'application/json', 'schema');
  return {
    method: literal(memberOf(type, 'method')).toUpperCase(),
    path: literal(memberOf(type, 'path')),
    /** The types of the body and of the query that a caller may send. */
    requests: [body, memberOf(type, 'request', 'query')].map((each) => memberOf(each, '_zod', 'input')),
    /** The type of the answer before and after the schema has read it. Empty if the answer is a stream or not documented. */
    answers: mimeType?.name === 'text/event-stream' ? [] : [memberOf(schema, 'input'), memberOf(schema, 'output')],
  };
}
export type DeclaredRoute = ReturnType<typeof describeRoute>;

function routesOf(node: ts.Node): DeclaredRoute[] {
  if (ts.isCallExpression(node) && node.expression.getText() === 'registerRoute') {
    return [describeRoute(checker.getTypeAtLocation(node))];
  }
  const found: DeclaredRoute[] = [];
  ts.forEachChild(node, (child) => void found.push(...routesOf(child)));
  return found;
}

export const routesIn = (file: string) => routesOf(program.getSourceFile(file)!);

const exportsOf = (file: string) =>
  checker.getExportsOfModule(checker.getSymbolAtLocation(program.getSourceFile(file)!)!);

/** The functions that outside callers can import. All others only help the calls. */
const offered = new Set(indexes.flatMap(exportsOf));

/** The exported functions of a file that return a promise, which all calls do. */
export const callsIn = (file: string) =>
  exportsOf(file).flatMap((symbol) => {
    const [signature] = checker.getTypeOfSymbol(symbol).getCallSignatures();
    const isCall = signature?.getReturnType().symbol?.name === 'Promise';
    return isCall ? [{ name: symbol.name, signature, isOffered: offered.has(symbol) }] : [];
  });

const BUILT_IN: Record<string, unknown> = {
  Blob: new Blob(),
  AbortSignal: new AbortController().signal,
  AxiosRequestConfig: {},
};

const typeArgumentsOf = (type: ts.Type) => checker.getTypeArguments(type as ts.TypeReference);

/**
 * Makes a value of the type, with all optional members. Each text holds the name of its member, so that the finished path
 * shows where the text went.
 */
export function sampleOf(type: ts.Type, name: string, depth = 0): unknown {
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

export const sameType = (one: ts.Type, other: ts.Type) =>
  !((one.flags ^ other.flags) & ts.TypeFlags.Any) &&
  checker.isTypeAssignableTo(one, other) &&
  checker.isTypeAssignableTo(other, one);

/** The members that the argument's type requires although the schema has a default for them. */
export function askedInVain(schema: ts.Type, argument: ts.Type): string[] {
  const [may, must] = [schema, argument].map((type) => checker.getNonNullableType(type));
  const isRecord = (type: ts.Type) => type.flags & ts.TypeFlags.Object && !checker.isArrayType(type);
  if (!isRecord(may) || !isRecord(must) || must.getCallSignatures().length) return [];
  return checker.getPropertiesOfType(may).flatMap((member) => {
    const asked = checker.getPropertyOfType(must, member.name);
    if (!asked || asked.flags & ts.SymbolFlags.Optional) return [];
    if (member.flags & ts.SymbolFlags.Optional) return [member.name];
    return askedInVain(checker.getTypeOfSymbol(member), checker.getTypeOfSymbol(asked));
  });
}
