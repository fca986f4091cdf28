// A screen's layout as one object literal: what is on it, where, and how it moves. Names become typed members of the view.

import type { Timeline } from '../anim/timeline.ts';
import type { EaseName } from '../core/ease.ts';
import type { List } from '../widgets/list.ts';
import type { View } from './view.ts';

type Same<A, B> = (<T>() => T extends A ? 1 : 2) extends <T>() => T extends B ? 1 : 2 ? true : false;

/** What a layout may set: the widget's own writable data, never a handler. */
export type Props<W> = {
  [K in keyof W as NonNullable<W[K]> extends (...args: never[]) => unknown
    ? never
    : Same<Pick<W, K>, Readonly<Pick<W, K>>> extends true
      ? never
      : K]?: W[K];
};

type Empty = Record<never, never>;

/** A control as a layout tells it. `sets`, `holds` and `member` exist for the compiler only; `Plan` is what is there. */
export interface Control<W, C = Empty> {
  readonly sets: Props<W>;
  readonly holds: C;
  readonly member: keyof C extends never ? W : W & Holds<C>;
}
export interface Rows<Cell> {
  readonly sets: Props<List>;
  readonly holds: Empty;
  readonly member: List<Cell>;
}
export interface Placed<V> {
  readonly sets: Props<View>;
  readonly holds: Empty;
  readonly member: V;
}
export type Controls = { readonly [name: string]: { readonly sets: unknown; readonly member: unknown } };

/** The same control at run time. */
export interface Plan {
  readonly kind?: string;
  /** Another file's view or layout, in place of a kind. */
  readonly source?: () => Source;
  readonly props: Readonly<Record<string, unknown>>;
  readonly holds?: Readonly<Record<string, Plan>>;
  /** What a list's cells are made of. */
  readonly cell?: Plan | (() => Source);
}
export type Source = (new () => unknown) | LayoutPlan;

// Which names tell a control: a container's own, and those beneath it that stand only once.
type Both<U> = (U extends unknown ? (u: U) => void : never) extends (i: infer I) => void ? I : never;
type Several<T, U = T> = T extends unknown ? ([U] extends [T] ? false : true) : never;
type Place = { at: string; holds: unknown };
type Places<C, At extends string = ''> =
  | { at: At; holds: C }
  | {
      [K in keyof C & string]: C[K] extends { readonly holds: infer H }
        ? keyof H extends never
          ? never
          : Places<H, `${At}/${K}`>
        : never;
    }[keyof C & string];
type Homes<P extends Place> = { [X in P as keyof X['holds']]: X['at'] };
type Repeated<H> = { [N in keyof H]: true extends Several<H[N]> ? N : never }[keyof H];
type Only<C, K extends keyof C> = { readonly [N in K]: C[N] };
type Named<C, P extends Place = Places<C>, All = Both<P['holds']>> = Only<
  All,
  Exclude<keyof All, Exclude<Repeated<Homes<P>>, keyof C>>
>;
type Of<D, K extends string> = D extends { readonly [P in K]: infer X } ? X : never;
export type Members<C> = { readonly [K in keyof Named<C>]: Of<Named<C>[K], 'member'> };
export interface Holds<C> {
  readonly in: Members<C>;
}

type FrameKeys<T> = { readonly [frame: number]: T | readonly [T, EaseName] };
type Course<P> = { readonly [K in keyof P]?: FrameKeys<NonNullable<P[K]>> };
type Courses<C> = {
  readonly [K in keyof Named<C>]?: Course<Of<Named<C>[K], 'sets'>> & {
    readonly in?: Courses<Of<Named<C>[K], 'holds'>>;
  };
};

/** How a layout's controls move: values by frame, per property and control. Numbers glide from key to key. */
export interface Motion<C> {
  fps?: 24 | 30 | 60;
  /** Runs from the start, over and over. */
  loop?: boolean;
  keys: Courses<C>;
}
export type Motions<C, A> = { readonly [N in keyof A]: Motion<C> };
export type Timelines<A> = { readonly [N in keyof A]: Timeline };

export interface Layout<C, A = Empty> {
  readonly name: string;
  readonly controls: C;
  readonly timelines: Motions<C, A>;
  readonly member: View & Members<C> & Timelines<A>;
}

/** A layout at run time. */
export interface LayoutPlan {
  readonly name: string;
  readonly controls: Readonly<Record<string, Plan>>;
  readonly timelines?: Readonly<Record<string, MotionPlan>>;
  readonly width?: number;
  readonly height?: number;
}
export interface MotionPlan {
  readonly fps?: number;
  readonly loop?: boolean;
  readonly keys: CoursePlans;
}
export interface CoursePlans {
  readonly [control: string]: { readonly [property: string]: Readonly<Record<number, unknown>> | CoursePlans };
}

export const layout = <C extends Controls, A = Empty>(
  name: string,
  controls: C,
  rest: { width?: number; height?: number; timelines?: Motions<NoInfer<C>, A> } = {},
) => ({ name, controls, ...rest }) as unknown as Layout<C, A>;

/** A control by the name under which its class is registered. The class itself is only needed once the layout is built. */
export const kind =
  <W>(name: string) =>
  <C extends Controls = Empty>(props: Props<W> = {}, holds?: C) =>
    ({ kind: name, props, holds }) as unknown as Control<W, C>;

/** What another file makes is given late, `() => HeroCell`, since files import each other. */
type Late<V> = () => (new () => V) | { readonly member: V };

/** Rows of one cell: another file's view, or a control that is told here. */
export const list = <V>(cell: Late<V> | { readonly sets: unknown; readonly member: V }, props: Props<List> = {}) =>
  ({ kind: 'List', props, cell }) as unknown as Rows<V>;

/** Another view or layout as a control. */
export const view = <V>(source: Late<V>, props: Props<View> = {}) => ({ source, props }) as unknown as Placed<V>;
