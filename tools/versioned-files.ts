import type { Plugin } from 'vite';
import { withoutTag } from '../common/versioned-path.ts';

/** Makes Vite strip content hashes as the game server does: "x-0123456789.png" serves "x.png". */
export const versionedFiles: Plugin = {
  name: 'versioned-files',
  configureServer(server) {
    server.middlewares.use((request, _, next) => {
      if (request.url?.startsWith('/res/')) request.url = withoutTag(request.url).path;
      next();
    });
  },
};
