/**
 * The first character as people see it: two letters make a flag, and a letter or an emoji goes with its accents, its colour and
 * whatever is joined to it. The phone's engine cannot tell characters apart by itself.
 */
const FIRST_CHARACTER = /^(?:[\u{1F1E6}-\u{1F1FF}]{2}|.(?:[\p{M}\u{1F3FB}-\u{1F3FF}\u{E0020}-\u{E007F}]|\u200D.)*)/u;

/** What an avatar shows for a name without a picture. */
export const initialOf = (name: string) => FIRST_CHARACTER.exec(name.trim())?.[0].toUpperCase() ?? '?';
