// Content-hashed resource paths. "res/a/b.png" is fetched as "res/a/b-8d6ac6fbaa.png", so that browsers can cache it
// for ever. On disk the file has its logical path; the server strips the tag from each request.

export const withTag = (path: string, tag: string) => path.replace(/(\.[^./]+)$/, `-${tag}$1`);

/** The logical path, and whether a tag was on it. */
export function withoutTag(path: string) {
  const logical = path.replace(/-[0-9a-f]{10}(\.[^./]+)$/, '$1');
  return { path: logical, tagged: logical !== path };
}
