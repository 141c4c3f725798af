/** What the agent was given when it activated a skill. */
export interface SkillBlock {
  name: string;
  location: string;
  /** What the references in the content are relative to. */
  baseDir?: string;
  description?: string;
  content: string;
}

const SKILL_BLOCK =
  /^<skill name="([^"]+)" location="([^"]+)"(?: description="([^"]*)")?>\n([\s\S]*?)\n<\/skill>(?:\n\n[\s\S]+)?$/;
const BASE_DIR = /^References are relative to (.*)\.(?:\n\n([\s\S]*))?$/;

export function parseSkillBlock(text: string): SkillBlock | undefined {
  const block = SKILL_BLOCK.exec(text);
  if (!block) return undefined;
  const [, name, location, description, body] = block;
  const [, baseDir, content = ''] = BASE_DIR.exec(body) ?? [];
  return {
    name,
    location,
    description: description?.replace(/&quot;/g, '"').replace(/&amp;/g, '&') || undefined,
    baseDir,
    content: baseDir === undefined ? body : content,
  };
}
