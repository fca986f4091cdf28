/** In a terminal, the line moves with nearly every picture. A log gets a few lines only. */
const INTERVAL_MS = process.stdout.isTTY ? 200 : 10_000;

/** Returns a function to call for each thing that is done. It shows how far a build is that takes long. */
export function progress(total: number): () => void {
  let done = 0;
  let lastShown = performance.now();
  return () => {
    done++;
    if (performance.now() - lastShown < INTERVAL_MS) return;
    lastShown = performance.now();
    // The cursor stays at the start of the line: what is printed next, by whichever process, is longer and covers it.
    process.stdout.write(`Drawing: ${Math.floor((100 * done) / total)}%${process.stdout.isTTY ? '\r' : '\n'}`);
  };
}
