export const NO_SERVER = 'No server is set: call configApi with a token and the address of the server first';

/** Outside of a browser, the address of a call is invalid as long as it begins with "/api". */
export const isWithoutServer = (error: unknown) => {
  const { code, cause } = Object(error);
  return [code, Object(cause).code].includes('ERR_INVALID_URL');
};
