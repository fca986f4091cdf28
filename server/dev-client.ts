// Calls the controls of a server in development mode, from a test or a script, in Node or in a page:
// `await devClient('http://localhost:8501').give('abc123', [{ id: SystemID.GOLD, amount: 1000 }])`.
import type { Controls } from './core/controls.ts';

type Calls = Controls['calls'];
export type DevClient = {
  [N in keyof Calls]: (...args: Parameters<Calls[N]>) => Promise<Awaited<ReturnType<Calls[N]>>>;
};

export function devClient(address: string): DevClient {
  const call = async (name: string, args: unknown[]) => {
    const response = await fetch(new URL(`/controls/${name}`, address), {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(args),
    });
    const { result, error } = await response.json();
    if (error) throw new Error(error);
    return result;
  };
  return new Proxy({} as DevClient, {
    // Without a `then`, the client is not mistaken for a promise when an async function returns it.
    get: (_, name) => (name === 'then' ? undefined : (...args: unknown[]) => call(String(name), args)),
  });
}
