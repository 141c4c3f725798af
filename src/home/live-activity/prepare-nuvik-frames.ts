const frames = Promise.resolve<string[] | undefined>(undefined);

/** The addresses of Nuvik's pictures for the lock screen. Android needs none. */
export const prepareNuvikFrames = () => frames;
