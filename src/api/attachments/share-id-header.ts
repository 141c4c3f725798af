/** Names the share through which a file is uploaded. */
export const SHARE_ID_HEADER = 'Orv-Share-Id';
