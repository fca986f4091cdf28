// Writes common/messages.ts, the TypeScript side of the message schema: `npx tsx tools/schema.ts`.
import { readFileSync, writeFileSync } from 'node:fs';
import protobuf from 'protobufjs';
import { replyName } from '../common/wire.ts';

const SCHEMA = new URL('../res/protobuf/client_message.proto', import.meta.url);
const TARGET = new URL('../common/messages.ts', import.meta.url);

const SCALARS: Record<string, string> = {
  uint32: 'number',
  int32: 'number',
  double: 'number',
  uint64: 'number',
  bool: 'boolean',
  string: 'string',
};

const { root } = protobuf.parse(readFileSync(SCHEMA, 'utf8'), { keepCase: true, alternateCommentMode: true });
const types = root.nestedArray.filter(entry => entry instanceof protobuf.Type);
const exists = (name: string) => types.some(type => type.name === name);

const typeOf = ({ name, type }: protobuf.Field) =>
  type === 'uint64' && /(^|_)id$/.test(name) ? 'PlayerId' : (SCALARS[type] ?? type);

function member(field: protobuf.Field): string {
  const comment = field.comment ? `  /** ${field.comment} */\n` : '';
  const type = field.repeated ? `${typeOf(field)}[]` : typeOf(field);
  return `${comment}  ${field.name}${field.repeated || field.required ? '' : '?'}: ${type};\n`;
}

const interfaces = types.map(type => `export interface ${type.name} {\n${type.fieldsArray.map(member).join('')}}\n`);
const messages = types.map(({ name }) => `  ${name}: ${name};\n`);
const replies = types.flatMap(({ name }) => {
  const reply = replyName(name, exists);
  return reply ? [`  ${name}: '${reply}';\n`] : [];
});

writeFileSync(
  TARGET,
  `// Written by tools/schema.ts from the message schema: change that, not this.
import type { PlayerId } from './player-id.ts';

${interfaces.join('\n')}
/** Every message by its name. */
export interface Messages {
${messages.join('')}}

/** Every request that is answered, and the name of its answer. */
export interface Replies {
${replies.join('')}}
`,
);
