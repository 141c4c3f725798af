export const openRecording = async (uri: string) => (await fetch(uri)).blob();

export const deleteRecording = (uri: string) => URL.revokeObjectURL(uri);

/** None outlives its page. */
export function deleteRecordings() {}
