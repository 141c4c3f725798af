/** Two calls each share these: the bodies tell them apart. */

export const CLEAR_BY_ID_STREAM_URL = '/table/{tableId}/selection/clear-by-id-stream';

export const PASTE_BY_ID_STREAM_URL = '/table/{tableId}/selection/paste-by-id-stream';
