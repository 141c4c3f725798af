/** Sent with every request from the preview of a template. */
export const IS_TEMPLATE_HEADER = 'X-Orv-Template';

/** The id of the share link through which a base is viewed. */
export const BASE_SHARE_ID_HEADER = 'X-Orv-Base-Share';

/** The id of the share link through which a view is viewed. */
export const SHARE_VIEW_ID_HEADER = 'X-Orv-Share-View';

/** The way in which a base or a table was created: one of the three values below. */
export const CREATE_SOURCE_HEADER = 'X-Orv-Create-Source';
export const CREATE_SOURCE_AUTO = 'auto';
export const CREATE_SOURCE_TEMPLATE = 'template';
export const CREATE_SOURCE_IMPORT = 'import';
