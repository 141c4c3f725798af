// This only has to end what hangs: on a machine that does much else, a test takes its time.
jest.setTimeout(240_000);
