// Shows players' avatars.
import { GameData } from '../app/GameData.ts';
import { Handler } from '../engine/core/handler.ts';
import type { Image } from '../engine/widgets/image.ts';
import { getPlayerAvatar } from '../ui/res/paths.ts';

/** The paths of the local avatar copies that the Wanyiwan runtime has made, by user. */
const copies = new Map<string, string>();
/** The user that each image currently shows. List cells are reused for different players. */
const userOfImage = new WeakMap<Image, string>();

/** Shows an avatar. The Wanyiwan runtime can only show a local copy, which it fetches by `user`. */
export function showAvatar(image: Image, avatar: string, user: string): void {
  image.defaultSkin ||= getPlayerAvatar();
  userOfImage.set(image, user);
  const platform = GameData.QQWanProxy;
  const copy = copies.get(user);
  if (!platform || !user || copy) {
    image.skin = copy ?? avatar;
    return;
  }
  const show = (path: string) => {
    copies.set(user, path);
    if (userOfImage.get(image) === user) image.skin = path;
  };
  platform.getAvatar(user, new Handler(image, show));
}
