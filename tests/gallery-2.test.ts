import { checkShare } from './gallery/share.ts';

await checkShare(2);
