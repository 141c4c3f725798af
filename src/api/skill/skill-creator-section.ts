/** A part of the skill "skill-creator": what the agent has to know when it works in the platform's sandbox. */
export const skillCreatorOrvaneSection = `## Orvane

**Capabilities.** This sandbox has no git worktrees, no outside coding-agent tool and no browser or display. Skip the tuning of descriptions and the review in a browser, and show results in the chat.

**Authoring.** Installed skills are read-only links: copy one to a temporary directory before you edit it. An edited skill keeps its name, since installing a skill of the same name overwrites the existing one.

**Install limits.** A skill that breaks one of these is refused when it is installed:

- The name matches \`^[a-z0-9]([a-z0-9-]*[a-z0-9])?$\`.
- The front matter has no keys other than name, description, license, compatibility and metadata.
- There is exactly one SKILL.md; further resource files are allowed.
- Text files only, no binary or hidden files.
- At most 100 files, 500 KB per file, 5 MB in all, and directories at most 3 deep.

**Packaging.** The packaging script of the built-in skill-creator turns a skill folder into a file that is named after the skill and ends in \`.skill\`.

**Install.** Present the \`.skill\` file to the user with the present-files tool: the chat shows an install button, and the user reviews and approves. In a chat that comes from an instant-messaging platform, install it with \`orvane skill import\` instead, giving the scope type and the path of the file. Once installed, the skill runs as \`/\` and its name in a chat. Never ask the user to download the file and upload it again.

**Context.** Such skills usually drive the \`orvane\` command-line tool against the user's bases. Test prompts may run against the current one.
`;
