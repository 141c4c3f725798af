/** The header with the id of the share through which a visitor uploads a file. */
export const SHARE_ID_HEADER = 'Orv-Share-Id';
