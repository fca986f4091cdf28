// The pictures that are files of their own. All others are parts of an atlas, which stores its own scale.

const LARGE = /^res\/(scenebg|checkpointbg|effect)\//;

/** Large pictures, and those from elsewhere. */
export const isSinglePicture = (path: string) => !path.startsWith('res/') || LARGE.test(path);

/** The pixels per design pixel. Large pictures have more, to look sharp on phones. */
export const pictureScale = (path: string) => (LARGE.test(path) ? 1.5 : 1);
