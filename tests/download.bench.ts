// How many bytes cross the wire on a first visit, compressed as the server sends them. The player is past the story.
import { devClient } from '../server/dev-client.ts';
import { atMost, type Figure } from '../tools/figures.ts';
import { open } from './driver.ts';

const SIGN_IN_LIMIT_MB = 2.5;
/** A quarter more than the 5.9 MB of the first playable game. */
const HOME_LIMIT_MB = 7.375;
/** The home's music and the font for what players type are asked for as the home opens. It waits for neither. */
const BACKGROUND_FILES = /main_city_background|fzcy-full/;
const LISTED_FILES = 5;

export default async function measure(): Promise<Figure[]> {
  const player = await open({ patience: 60_000 });
  const { page } = player;
  try {
    await devClient(player.address).createPlayer('player1');
    const network = await page.context().newCDPSession(page);
    const urls = new Map<string, string>();
    const files: { name: string; bytes: number }[] = [];
    let socketBytes = 0;
    network.on('Network.requestWillBeSent', ({ requestId, request }) => urls.set(requestId, request.url));
    network.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
      const url = urls.get(requestId);
      if (!url?.startsWith('http') || BACKGROUND_FILES.test(url)) return;
      files.push({ name: new URL(url).pathname, bytes: encodedDataLength });
    });
    network.on('Network.webSocketFrameReceived', ({ response }) => {
      socketBytes += Buffer.byteLength(response.payloadData, 'base64');
    });
    const megabytes = () => files.reduce((sum, { bytes }) => sum + bytes, socketBytes) / 1e6;

    // The page is loaded again with an empty cache, now that its traffic is counted.
    await player.waitFor('LoginView');
    await network.send('Network.enable');
    await network.send('Network.clearBrowserCache');
    await player.reload();
    await player.limitDrawing();
    await player.waitFor('LoginView');
    const beforeSignIn = megabytes();
    await player.signIn();
    const largest = files.toSorted((a, b) => b.bytes - a.bytes).slice(0, LISTED_FILES);
    return [
      atMost('before the sign-in screen', beforeSignIn, SIGN_IN_LIMIT_MB, 'MB'),
      atMost('before the home opens', megabytes(), HOME_LIMIT_MB, 'MB'),
      `the largest of ${files.length} files:`,
      ...largest.map(({ name, bytes }) => `  ${name}: ${Math.round(bytes / 1000)} KB`),
    ];
  } finally {
    await player.close();
  }
}
