/** Everything after the first dot of the last segment, in lower case. Empty for a path without a slash. */
export function extensionOf(path: string): string {
  const slash = path.lastIndexOf('/');
  const dot = slash < 0 ? -1 : path.indexOf('.', slash);
  return dot < 0 ? '' : path.slice(dot + 1).toLowerCase();
}

export const isRemote = (path: string): boolean => /^(https?:|data:|blob:)/.test(path);
