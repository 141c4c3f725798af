/** Each path belongs to two functions, which send different bodies. */

export const CLEAR_BY_ID_STREAM_URL = '/table/{tableId}/selection/clear-by-id-stream';

export const PASTE_BY_ID_STREAM_URL = '/table/{tableId}/selection/paste-by-id-stream';
