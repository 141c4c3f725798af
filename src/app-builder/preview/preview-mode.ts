/** What the page of an app shows: the app as it is being built, or as everybody gets it. */
export type PreviewMode = 'preview' | 'live';
