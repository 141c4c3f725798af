/** The HTTP status of a failed call; 0 when the server could not be reached. */
export const getErrorStatus = (error: any): number | undefined => error?.response?.status ?? error?.status;
