/** Pixels per design px of a picture that is a file of its own: large ones hold more, to be sharp on phones. */
export const pictureScale = (path: string) => (/^res\/(scenebg|checkpointbg|effect)\//.test(path) ? 1.5 : 1);
