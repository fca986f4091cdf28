/** Pixels per design px of a picture that is a file of its own: whole scenes hold more, to be sharp on phones. */
export const pictureScale = (path: string) => (path.startsWith('res/scenebg/') ? 1.5 : 1);
