/** Pixels per design px of a picture that is a file of its own: scenes hold more, to be sharp on phones. */
export const pictureScale = (path: string) => (/^res\/(scene|checkpoint)bg\//.test(path) ? 1.5 : 1);
