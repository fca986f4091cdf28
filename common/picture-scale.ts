/** The pixels per design pixel of a picture outside an atlas. Large pictures have more, to look sharp on phones. */
export const pictureScale = (path: string) => (/^res\/(scenebg|checkpointbg|effect)\//.test(path) ? 1.5 : 1);
