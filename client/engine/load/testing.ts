// For tests: a server that exists only in the page.
import { vi } from 'vitest';

/** Answers all downloads until `vi.unstubAllGlobals`. A rejected answer is a lost connection. */
export function stubServer(answer: (url: string) => Promise<Response>): void {
  vi.stubGlobal('fetch', answer);
  vi.stubGlobal(
    'XMLHttpRequest',
    class {
      status = 0;
      response: unknown;
      responseType: 'text' | 'arraybuffer' | 'blob' = 'text';
      onprogress = () => {};
      onload = () => {};
      onerror = () => {};
      #url = '';

      open(_method: string, url: string) {
        this.#url = url;
      }

      async send() {
        try {
          const { status, ok, headers, body } = await answer(this.#url);
          this.status = status;
          // The browser reads a blob in another process, which a busy machine may keep waiting.
          if (ok) {
            const pieces: BlobPart[] = [];
            const reader = body?.getReader();
            for (let piece = await reader?.read(); piece && !piece.done; piece = await reader?.read()) {
              pieces.push(piece.value);
              this.onprogress();
            }
            const whole = new Blob(pieces, { type: headers.get('Content-Type') ?? '' });
            const forms = { text: () => whole.text(), arraybuffer: () => whole.arrayBuffer(), blob: () => whole };
            this.response = await forms[this.responseType]();
          }
          this.onload();
        } catch {
          this.onerror();
        }
      }

      abort() {}
    },
  );
}
