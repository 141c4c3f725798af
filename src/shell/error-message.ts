const filledText = (value: unknown) => (typeof value === 'string' && value ? value : undefined);

/** The HTTP status of a failed call; 0 when the server could not be reached. */
export const getErrorStatus = (error: any): number | undefined => error?.response?.status ?? error?.status;

/** The text to show for anything that went wrong. */
export function getErrorMessage(error: any, fallback = 'Something went wrong'): string {
  return filledText(error) ?? filledText(error?.response?.data?.message) ?? filledText(error?.message) ?? fallback;
}
