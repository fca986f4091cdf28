// The opening story: a film with music and typed captions, which a newcomer sees before anything else.
//
// It is a tutorial module of two steps. The first is completed when the film starts. The second, which saves the
// progress, is completed when the film ends, is skipped or fails to load; then the main screen opens.
import { GuideType } from '../../../common/enums/guide.ts';
import { GameData } from '../../app/GameData.ts';
import { MovieClip } from '../../engine/anim/movie-clip.ts';
import { clock } from '../../engine/core/clock.ts';
import { box, html, image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { onColor } from '../../ui/common/styles.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { screen } from '../../ui/Screen.ts';
import { ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';

const FILM = 'res/storyani/output/storyani.swf';
const FILM_ATLAS = 'res/atlas/res/storyani.atlas';
const LETTER_MS = 50;

export const BeginnerStoryUI = layout('ui.Guide.BeginnerStoryUI', {
  // These two reach past the view, into the margins that a tall phone leaves at its notch and its home bar.
  img_night: image({
    skin: 'res/beginnerstory/night.png',
    left: 0,
    right: 0,
    top: -140,
    bottom: -140,
    mouseEnabled: true,
  }),
  // The film is drawn beyond this box on all sides, far enough for any window.
  box_movie: box({ width: 720, height: 1280, centerX: 0, centerY: 0 }),
  img_shade: image({ skin: 'res/beginnerstory/shade.png', left: 0, right: 0, bottom: -140, height: 420 }),
  lab_content: html({ ...onColor(40), lineHeight: 50, bold: true, width: 600, height: 130, centerX: 0, bottom: 30 }),
  lab_skip: label({
    ...onColor(20),
    text: '点击跳过>>>',
    align: 'center',
    verticalAlign: 'middle',
    width: 180,
    height: 72,
    right: 20,
    bottom: 160,
    mouseEnabled: true,
  }),
});

function isStoryDue(): boolean {
  const module = GameData.GuideProxy.currGuideModule;
  return module?.moduleType === GuideType.BlackScreen && !module.hasFinish;
}

export class BeginnerStoryView extends screen(() => BeginnerStoryUI) {
  /** The film while it loads or plays. */
  movie: MovieClip | null = null;
  private hasPlayVideo = false;
  /** A step has already run in this frame. */
  private isStepping = false;

  protected override createChildren(): void {
    this.lab_skip.on('click', this, () => this.onStepStoryBackground(true));
  }

  protected override onOpen(): void {
    for (const name of ['LoginView', 'RegisterView', 'LoadingView'] as const) UIManager.shutdown(name);
    UIManager.guideLayer.mouseEnabled = true;
    this.onStepStoryBackground(false);
  }

  /** A sign-out closes the screen in mid-film. Nothing is saved then, so the next sign-in shows the story again. */
  protected override onClose(): void {
    if (this.movie) this.stopVideo();
  }

  private onStepStoryBackground(isSkip: boolean): void {
    if (this.isStepping) return;
    this.isStepping = true;
    clock.atFrameEnd(this, this.endStep);
    if (!isStoryDue()) return;
    if (this.movie) {
      if (isSkip) this.endVideo();
    } else if (!UIManager.endTypeWriteEffect(this.lab_content) && !this.hasPlayVideo) {
      this.playVideo();
      if (GameData.GuideProxy.currGuideModule?.subID === 1) this.completeCurrGuide();
    }
  }

  private endStep(): void {
    this.isStepping = false;
  }

  private playVideo(): void {
    this.hasPlayVideo = true;
    const movie = this.box_movie.addChild(new MovieClip());
    this.movie = movie;
    movie.isSmooth = true;
    movie.on('complete', this, () => this.onFilmEnd());
    movie.on('loaded', this, () => this.onFilmLoaded());
    movie.on('label', this, (caption: string) => UIManager.addTypeWriteEffect(this.lab_content, caption, LETTER_MS));
    GameData.BeginnerStoryProxy.initLabelEvent(movie);
    movie.load(FILM, FILM_ATLAS);
    // A clip that is told to play once also completes if its files are missing.
    movie.play(0, false);
    GameData.SoundProxy.playMusic(ResManifest.storyBgSound, 1);
  }

  /** The film ends only once, so its end must not be dropped like a second tap in one frame. */
  private onFilmEnd(): void {
    this.endStep();
    this.onStepStoryBackground(true);
  }

  private onFilmLoaded(): void {
    // The film's minute is used to fetch the main screen's files.
    UIManager.checkResNoLoading(UIManager.getViewData('MainView')?.dependentRes, null, null, true);
  }

  private endVideo(): void {
    this.stopVideo();
    this.completeCurrGuide();
  }

  private stopVideo(): void {
    this.movie?.stop();
    this.movie?.destroy();
    this.movie = null;
    GameData.SoundProxy.stopMusic();
  }

  private completeCurrGuide(): void {
    GameData.GuideProxy.completeCurrGuide();
    if (isStoryDue()) return;
    // The night stays until the main screen has loaded, or the page behind the game would flash.
    UIManager.startup('MainView', { onOpening: () => UIManager.shutdown(this) });
  }
}

export class BeginnerStoryViewMediator extends ScreenMediator<BeginnerStoryView> {}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    BeginnerStoryView: object;
  }
}
