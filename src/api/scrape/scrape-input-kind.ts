/** What a prompt asks the user to fill in. */
export enum ScrapeInputKind {
  /** A link to a page. */
  Url = 'url',
  /** A link, a keyword or a name. */
  Input = 'input',
}
