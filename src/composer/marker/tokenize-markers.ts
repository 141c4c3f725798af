export { parseInlineMarkers as tokenizeMarkers, type MarkerToken } from '@/api/chat/markers/parse-inline-markers';
