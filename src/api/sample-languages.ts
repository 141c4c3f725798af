export interface ISampleRequest {
  method: string;
  url: string;
  headers: Record<string, string>;
  json?: string;
  /** The parts of a form with their values. A part without a value is a file. */
  form?: [name: string, text?: string][];
  /** How the sample reads the answer. */
  answer: 'json' | 'text' | 'status';
}

const indent = (text: string) => text.replaceAll('\n', '\n  ');

const FILE = 'example.txt';

const fetchCall = ({ method, url, headers, json, form = [], answer }: ISampleRequest) => {
  const parts = form.map(([name, text]) => {
    const value = text === undefined ? `new Blob(['Hello']), '${FILE}'` : JSON.stringify(text);
    return `form.append('${name}', ${value});\n`;
  });
  const body = parts.length ? 'form' : json && `JSON.stringify(${indent(json)})`;
  const options = JSON.stringify({ method, headers, ...(body && { body: 'BODY' }) }, null, 2);
  return [
    parts.length ? `const form = new FormData();\n${parts.join('')}` : '',
    `const response = await fetch(${JSON.stringify(url)}, ${options.replace('"BODY"', () => body!)});\n`,
    `console.log(${answer === 'status' ? 'response.status' : `await response.${answer}()`});`,
  ].join('');
};

const shellQuote = (text: string) => `'${text.replaceAll("'", `'\\''`)}'`;

const curl = ({ method, url, headers, json, form = [] }: ISampleRequest) =>
  [
    `curl --globoff --request ${method} ${shellQuote(url)}`,
    ...Object.entries(headers).map(([name, value]) => `--header ${shellQuote(`${name}: ${value}`)}`),
    ...form.map(([name, text = `@${FILE}`]) => `--form ${shellQuote(`${name}=${text}`)}`),
    ...(json ? [`--data ${shellQuote(json)}`] : []),
  ].join(' \\\n  ');

const python = ({ method, url, headers, json, form = [], answer }: ISampleRequest) => {
  const parts = form.map(
    ([name, text]) => `'${name}': ${text === undefined ? `('${FILE}', b'Hello')` : `(None, ${JSON.stringify(text)})`}`,
  );
  const body = parts.length ? `, files={${parts.join(', ')}}` : json && ', json=body';
  return [
    ...(json ? ['import json'] : []),
    'import requests',
    '',
    ...(json ? [`body = json.loads(r'''${json}''')`] : []),
    `response = requests.request(${JSON.stringify(method)}, ${JSON.stringify(url)}, headers=${JSON.stringify(headers)}${body ?? ''})`,
    `print(response.${{ json: 'json()', text: 'text', status: 'status_code' }[answer]})`,
  ].join('\n');
};

export const SAMPLE_LANGUAGES: [label: string, write: (request: ISampleRequest) => string][] = [
  ['Shell', curl],
  ['JavaScript', fetchCall],
  ['Node.js', (request) => `// Node.js 18 or later\n${fetchCall(request)}`],
  ['Python', python],
];
