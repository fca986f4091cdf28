// Players' pictures.
import { GameData } from '../app/GameData.ts';
import { Handler } from '../engine/core/handler.ts';
import type { Image } from '../engine/widgets/image.ts';
import { getPlayerAvatar } from '../ui/res/paths.ts';

/** The copies that the play runtime has made, by what it was asked for. */
const copies = new Map<string, string>();
/** Whom an image shows: cells of a list go from player to player. */
const shown = new WeakMap<Image, string>();

/** Inside the play runtime only a copy can be shown: `user` is what the runtime knows the player's picture by. */
export function showAvatar(image: Image, avatar: string, user: string): void {
  image.defaultSkin ||= getPlayerAvatar();
  shown.set(image, user);
  const platform = GameData.QQWanProxy;
  const copy = copies.get(user);
  if (!platform || !user || copy) {
    image.skin = copy ?? avatar;
    return;
  }
  const show = (path: string) => {
    copies.set(user, path);
    if (shown.get(image) === user) image.skin = path;
  };
  platform.getAvatar(user, new Handler(image, show));
}
