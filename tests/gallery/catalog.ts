// Finds the gallery files by their name, and plans which visits share a session.
import type { Feature } from '../../client/app/feature.ts';
import { features } from '../../client/features.ts';
import type { Gallery, Plan, Session, Situation, Visit } from './types.ts';

const galleryFiles = import.meta.glob<{ gallery: Gallery }>('../../client/**/gallery.ts', { eager: true });
const indexFiles = import.meta.glob<Record<string, unknown>>('../../client/{features,ui}/*/index.ts', { eager: true });
const folderOf = (path: string) => path.split('/').at(-2)!;

export const galleries = new Map(Object.entries(galleryFiles).map(([path, file]) => [folderOf(path), file.gallery]));

export type ScreenVisit = Visit & { screen: string };

export function visitsOf(feature: string): ScreenVisit[] {
  return Object.entries(galleries.get(feature)!.screens).flatMap(([screen, visits]) =>
    [visits].flat().map(visit => ({ ...visit, screen })),
  );
}

function folderOfFeature(feature: Feature): string {
  const [path] = Object.entries(indexFiles).find(([, file]) => Object.values(file).includes(feature)) ?? [];
  return path ? folderOf(path) : '';
}

/** For the features and screens that are named, or for all. */
export function plan(names: readonly string[]): Plan {
  const isWanted = (feature: string, screen: string) =>
    names.length === 0 || names.includes(feature) || names.includes(screen);
  const sessions: Session[] = [];
  const covered = new Set<string>();
  const isAlone = ({ player, time }: Situation) => player === null || time !== undefined;
  for (const [feature, gallery] of galleries) {
    const shared: Session = { feature, visits: [], isAlone: isAlone(gallery) };
    sessions.push(shared);
    for (const [index, visit] of visitsOf(feature).entries()) {
      const { screen, player, time, setUp } = visit;
      covered.add(screen);
      if (!isWanted(feature, screen)) continue;
      if (player !== undefined || time || setUp) {
        sessions.push({ feature, visits: [index], isAlone: isAlone({ ...gallery, ...visit }) });
      } else shared.visits.push(index);
    }
  }
  const registered = features.flatMap(feature =>
    (feature.screens ?? []).map(({ view }) => ({ feature: folderOfFeature(feature), screen: view.name })),
  );
  return {
    sessions: sessions.filter(({ visits }) => visits.length > 0),
    uncovered: registered.filter(({ feature, screen }) => isWanted(feature, screen) && !covered.has(screen)),
  };
}
