// Downloads one file. A slow download may take as long as it needs; one that receives nothing for a while fails.
//
// XMLHttpRequest reports the progress while the browser gathers the body by itself. With `fetch`, the script would have
// to read each body piece by piece and join it, which costs every start of the game a third of a second.
import { manifest } from './manifest.ts';

export const STALL_TIMEOUT_MS = 15_000;
/** The pauses before a file that found no connection is asked for again. Phones lose theirs for moments. */
const RETRY_PAUSES_MS = [500, 1500];
/** What a proxy answers while it does not reach the game, for example because that restarts. */
const GATEWAY_ERRORS: readonly number[] = [502, 503, 504];

/** The forms in which a file can be had, by their `responseType`. */
interface Forms {
  text: string;
  arraybuffer: ArrayBuffer;
  blob: Blob;
}

/** Counts the progress of all downloads, to tell one hanging file from a dead line. */
let progressEvents = 0;

/** The file did not come over the line. A missing file is no such failure. */
export class LineError extends Error {
  /** No other download received anything meanwhile either. */
  readonly isLineDead: boolean;

  constructor(message: string, isLineDead: boolean) {
    super(message);
    this.isLineDead = isLineDead;
  }
}

export async function fetchFile<F extends keyof Forms>(path: string, form: F): Promise<Forms[F]> {
  const before = progressEvents;
  for (const pause of [0, ...RETRY_PAUSES_MS]) {
    if (pause) await new Promise(done => setTimeout(done, pause));
    const file = await fetchOnce(path, form);
    if (file !== undefined) return file;
  }
  throw new LineError(`no connection for ${path}`, progressEvents === before);
}

/** `undefined` if there is no connection. */
function fetchOnce<F extends keyof Forms>(path: string, form: F): Promise<Forms[F] | undefined> {
  const request = new XMLHttpRequest();
  const isCutOff = () => GATEWAY_ERRORS.includes(request.status);
  let timer: ReturnType<typeof setTimeout> | undefined;
  return new Promise<Forms[F] | undefined>((done, failed) => {
    const restartTimer = () => {
      clearTimeout(timer);
      const before = progressEvents;
      timer = setTimeout(() => {
        failed(new LineError(`no progress for ${path}`, progressEvents === before));
        request.abort();
      }, STALL_TIMEOUT_MS);
    };
    request.onprogress = () => {
      if (!isCutOff()) progressEvents++;
      restartTimer();
    };
    request.onload = () => {
      if (request.status >= 200 && request.status < 300) done(request.response);
      else if (isCutOff()) done(undefined);
      else failed(new Error(`${request.status} for ${path}`));
    };
    request.onerror = () => done(undefined);
    request.open('GET', manifest.resolve(path));
    request.responseType = form;
    restartTimer();
    request.send();
  }).finally(() => clearTimeout(timer));
}
