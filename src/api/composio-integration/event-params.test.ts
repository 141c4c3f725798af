import { getConnectorEventParamSchemas, getConnectorEventRequiredParams } from './event-params';

const properties = { repo: { type: 'string' } };

test.each([
  [{ properties, required: ['repo'] }, properties, ['repo']],
  [{ properties, required: true }, properties, []],
  [{ properties: [properties], required: { repo: true } }, {}, []],
  [{ properties: null, required: null }, {}, []],
  [undefined, {}, []],
])('the parameters of %j are %j, and required are %j', (config, params, required) => {
  expect(getConnectorEventParamSchemas(config)).toEqual(params);
  expect(getConnectorEventRequiredParams(config)).toEqual(required);
});
