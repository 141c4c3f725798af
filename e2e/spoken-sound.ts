import { writeFileSync } from 'node:fs';

const RATE = 16_000;
const HEADER = 44;

/** Writes a sound file of two seconds: one second of a tone, and one of silence. */
export function writeSound(path: string) {
  const file = Buffer.alloc(HEADER + 2 * RATE * 2);
  file.write('RIFF', 0);
  file.writeUInt32LE(file.length - 8, 4);
  file.write('WAVEfmt ', 8);
  // The format: one channel, with 16 bits for each sample.
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(RATE, 24);
  file.writeUInt32LE(2 * RATE, 28);
  file.writeUInt16LE(2, 32);
  file.writeUInt16LE(16, 34);
  file.write('data', 36);
  file.writeUInt32LE(file.length - HEADER, 40);
  for (let sample = 0; sample < RATE; sample++) {
    file.writeInt16LE(Math.round(8000 * Math.sin((2 * Math.PI * 220 * sample) / RATE)), HEADER + 2 * sample);
  }
  writeFileSync(path, file);
}
