export const NO_SERVER = 'No server is set: call configApi with a token and the address of the server first';

/** Without a server, the address of a call begins with "/api". Outside of a browser, such an address is invalid. */
export const isWithoutServer = (error: unknown) => {
  const { code, cause } = Object(error);
  return [code, Object(cause).code].includes('ERR_INVALID_URL');
};
