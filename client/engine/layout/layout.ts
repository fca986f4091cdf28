// Layouts: a view's controls, positions and timelines as one object literal.
//
// Builders such as `box(…)` and `label(…)` return plain data (`Plan`), which view.ts turns into nodes. The types in
// this file walk the same literal, so that every uniquely named control becomes a typed member of the view. A name that
// is repeated is reached through its container: `row.in.lab_value`.

import type { Timeline } from '../anim/timeline.ts';
import type { EaseName } from '../core/ease.ts';
import type { List } from '../widgets/list.ts';
import type { View } from './view.ts';

type Same<A, B> = (<T>() => T extends A ? 1 : 2) extends <T>() => T extends B ? 1 : 2 ? true : false;

/** The properties that a layout may set on a widget: its writable data, without methods and handlers. */
export type Props<W> = {
  [K in keyof W as NonNullable<W[K]> extends (...args: never[]) => unknown
    ? never
    : Same<Pick<W, K>, Readonly<Pick<W, K>>> extends true
      ? never
      : K]?: W[K];
};

type Empty = Record<never, never>;

/** The compile-time type of a control in a layout. Its fields do not exist at run time, where it is a `Plan`. */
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

/** The run-time description of a control. */
export interface Plan {
  readonly kind?: string;
  /** The view or layout to embed, used instead of `kind`. */
  readonly source?: () => Source;
  readonly props: Readonly<Record<string, unknown>>;
  readonly holds?: Readonly<Record<string, Plan>>;
  /** The description of a list's cells. */
  readonly cell?: Plan | (() => Source);
}
export type Source = (new () => unknown) | LayoutPlan;

// These types compute a container's members: its direct children, and deeper controls whose names are unique.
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

/** A timeline in a layout: keyframes by control, property and frame. Numbers are interpolated. */
export interface Motion<C> {
  fps?: 24 | 30 | 60;
  /** Starts the timeline when the view is built, and repeats it. */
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

/** The run-time description of a layout. */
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

/** Makes a layout builder for a registered class name. The class is looked up only when the layout is built. */
export const kind =
  <W>(name: string) =>
  <C extends Controls = Empty>(props: Props<W> = {}, holds?: C) =>
    ({ kind: name, props, holds }) as unknown as Control<W, C>;

/** A view or layout given lazily, as `() => HeroCell`, because files may import each other. */
type Late<V> = () => (new () => V) | { readonly member: V };

/** A list whose cells are a view class, a layout or an inline control. */
export const list = <V>(cell: Late<V> | { readonly sets: unknown; readonly member: V }, props: Props<List> = {}) =>
  ({ kind: 'List', props, cell }) as unknown as Rows<V>;

/** Embeds another view or layout as a control. */
export const view = <V>(source: Late<V>, props: Props<View> = {}) => ({ source, props }) as unknown as Placed<V>;
