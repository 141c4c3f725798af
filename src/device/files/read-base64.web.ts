export async function readBase64(uri: string): Promise<string> {
  const blob = await (await fetch(uri)).blob();
  const reader = new FileReader();
  return new Promise((resolve, reject) => {
    // The result is a data address, which begins with the type of the file.
    reader.onload = () => resolve(String(reader.result).split(',')[1] ?? '');
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });
}
