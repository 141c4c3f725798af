export const openRecording = async (uri: string) => (await fetch(uri)).blob();

export const deleteRecording = (uri: string) => URL.revokeObjectURL(uri);

/** In a browser, recordings go with their page. */
export function deleteRecordings() {}
