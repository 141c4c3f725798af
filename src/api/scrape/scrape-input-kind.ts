/** What the user has to fill in for a scrape. */
export enum ScrapeInputKind {
  /** The address of a page. */
  Url = 'url',
  /** An address, a keyword or a name. */
  Input = 'input',
}
