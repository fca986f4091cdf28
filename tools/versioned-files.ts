import type { Plugin } from 'vite';
import { withoutTag } from '../common/versioned-path.ts';

/** As the game's server does it: "x-0123456789.png" is "x.png". */
export const versionedFiles: Plugin = {
  name: 'versioned-files',
  configureServer(server) {
    server.middlewares.use((request, _, next) => {
      if (request.url?.startsWith('/res/')) request.url = withoutTag(request.url).path;
      next();
    });
  },
};
