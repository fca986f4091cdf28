const STYLE =
  'position: fixed; inset: auto 8px 8px; z-index: 9; margin: 0; padding: 12px; max-height: 30%; overflow: auto; ' +
  'border-radius: 8px; background: #4a2c17e6; color: #fff; font: 14px/1.4 monospace; white-space: pre-wrap; cursor: pointer';

let box: HTMLElement | undefined;

/** Shows an uncaught error over the game until it is tapped. Later errors are ignored meanwhile. */
export function showFault(error: unknown): void {
  if (box) return;
  box = document.createElement('pre');
  box.role = 'alert';
  box.style.cssText = STYLE;
  box.textContent = error instanceof Error ? (error.stack ?? error.message) : String(error);
  box.onclick = () => {
    box?.remove();
    box = undefined;
  };
  document.body.append(box);
}
