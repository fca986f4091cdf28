// The HTTP endpoints that app editions call before sign-in: the server list and the sign-in notice.
// Their analytics events are acknowledged and discarded.
import type { IncomingMessage, ServerResponse } from 'node:http';
import { SERVER_ID } from '../../core/accounts.ts';

/** The notice that a client shows once on the sign-in screen. Give it a new id when its text changes. */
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

/** Answers a request to one of the platform endpoints. Returns false for any other request. */
export function servePlatform(request: IncomingMessage, response: ServerResponse): boolean {
  const answer = request.method === 'POST' && Object.hasOwn(answers, request.url!) && answers[request.url!];
  if (!answer) return false;
  request.resume();
  response.setHeader('Content-Type', 'application/json');
  response.end(JSON.stringify({ err_code: 0, data: answer(request) }));
  return true;
}
