/** The name of the skill for a connected app: "Google Sheets" gives "google-sheets". */
export const connectedAppSkillSlug = (text: string): string =>
  text
    .toLowerCase()
    .match(/[a-z\d]+/g)
    ?.join('-') ?? '';
