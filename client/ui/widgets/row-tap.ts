import type { List } from '../../engine/widgets/list.ts';

/** Calls `act` for each tap on a row, also for a second tap on the same row. */
export function onRowTap<Cell>(list: List<Cell>, act: (index: number) => void): void {
  list.selectable = true;
  list.selectHandler = index => {
    if (index < 0) return;
    list.selectedIndex = -1;
    act(index);
  };
}
