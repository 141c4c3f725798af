export enum DriverClient {
  Pg = 'postgresql',
}

export interface IDsn {
  driver: DriverClient;
  host: string;
  port: number;
  user?: string;
  password?: string;
  database?: string;
  params: Record<string, string>;
}

function parseUrl(dsn: string) {
  try {
    const { protocol, hostname, port, username, password, pathname, searchParams } = new URL(dsn);
    return {
      driver: protocol.slice(0, -1),
      // Only in a URL does an address such as [::1] stand in brackets.
      host: hostname.replace(/^\[|\]$/g, ''),
      port: Number(port),
      user: decodeURIComponent(username) || undefined,
      password: decodeURIComponent(password) || undefined,
      database: decodeURIComponent(pathname.slice(1)) || undefined,
      params: Object.fromEntries(searchParams),
    };
  } catch {
    // The original error is not passed on, since its text holds the password.
    throw new Error('DATABASE_URL is not a connection string');
  }
}

/** The parts of a database connection string: "postgresql://user:password@host:port/database?params". */
export function parseDsn(dsn: string): IDsn {
  const { driver, ...parts } = parseUrl(dsn);
  if (!parts.port) throw new Error('DATABASE_URL must provide a port');
  if (driver !== DriverClient.Pg) throw new Error(`DATABASE_URL driver ${driver} is not supported`);
  return { driver: DriverClient.Pg, ...parts };
}

export function isParsableDsn(value: unknown): value is string {
  if (typeof value !== 'string') return false;
  try {
    return Boolean(parseDsn(value));
  } catch {
    return false;
  }
}
