// What editions for other platforms ask over HTTP before anybody signs in: which servers there are, and what is new.
// They also tell what their players do, which is not kept here.
import type { IncomingMessage, ServerResponse } from 'node:http';
import { SERVER_ID } from '../../core/accounts.ts';

/** Shown once over the sign-in; give it another id when it changes. */
const notice = {
  id: '1',
  title: '欢迎来到喵星',
  content:
    '纸箱已经摆好，小鱼干管够。\n先给自己起个响亮的名字，\n再去院子里认认大家。\n玩累了就学学猫，\n找个有太阳的地方躺下。',
  type: '2',
};

const answers: Readonly<Record<string, (request: IncomingMessage) => object>> = {
  '/statistic/client/init.html': ({ headers }) => {
    const server = { server_id: SERVER_ID, server_name: '纸箱小镇', sign: '流畅', login_server: headers.host };
    return { server_list: [server], lately_login_server_ids: [] };
  },
  '/api/loginnotice/index.html': () => notice,
  '/sdk/statistic/event.html': () => ({}),
};

/** Whether the request was one of these, and has been answered. */
export function servePlatform(request: IncomingMessage, response: ServerResponse): boolean {
  const answer = request.method === 'POST' && Object.hasOwn(answers, request.url!) && answers[request.url!];
  if (!answer) return false;
  request.resume();
  response.setHeader('Content-Type', 'application/json');
  response.end(JSON.stringify({ err_code: 0, data: answer(request) }));
  return true;
}
