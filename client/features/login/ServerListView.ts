// The server chooser of the platform editions.
import { GameData } from '../../app/GameData.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import type { ServerInfo } from '../../platform/ServerInfo.ts';
import { onColor, onPaper, shade } from '../../ui/common/styles.ts';
import { getLimitShowTextLength } from '../../ui/numbers.ts';
import { screen } from '../../ui/Screen.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { partsOf } from './parts.ts';

const SERVERS_PER_PAGE = 10;
/** The longest name shown in full, in Latin letters. Other characters count as two. */
const LONGEST_NAME = 12;

const { skin, board, sheet, ribbon } = partsOf('serverlist');

/** The icon and badge for a server's first status label. Unknown labels use the second entry. */
const states = [
  { mark: '爆满', icon: skin('huobao'), badge: skin('huobao1') },
  { mark: '流畅', icon: skin('liuchang'), badge: skin('xinfu') },
  { mark: '维护', icon: skin('weihu'), badge: skin('xinfu') },
] as const;
const stateOf = ({ sign }: ServerInfo) => states.find(({ mark }) => mark === sign[0]) ?? states[1];

const ServerItemUI = layout(
  'ui.Login.ServerItemUI',
  {
    img_frame: image({ skin: skin('fuwuqi'), sizeGrid: '24,24,24,24', fill: true, mouseEnabled: true }),
    img_badge: image({ x: -12, y: -14, scaleX: 0.8, scaleY: 0.8 }),
    lab_name: label({ ...onPaper(21), x: 36, centerY: -2 }),
    img_state: image({ right: 8, centerY: -2, scaleX: 0.8, scaleY: 0.8 }),
  },
  { width: 230, height: 72 },
);

class ServerItemView extends viewOf(() => ServerItemUI) {
  /** Shows a server, or hides the cell if a recently used server is not in the loaded list. */
  show(server: ServerInfo | undefined): void {
    this.visible = !!server;
    if (!server) return;
    const { icon, badge } = stateOf(server);
    this.img_badge.skin = badge;
    this.img_state.skin = icon;
    this.lab_name.text = getLimitShowTextLength(server.server_name, LONGEST_NAME);
  }
}

const legend = ({ mark, icon }: (typeof states)[number]) =>
  row(
    { gap: 6, align: 'middle' },
    { img_icon: image({ skin: icon }), lab_mark: label({ text: mark, ...onPaper(22) }) },
  );

const ServerListUI = layout('ui.Login.ServerListUI', {
  box_bg: box({}, { img_dark: shade() }),
  box_view: box(
    {},
    {
      box_panel: box(
        { width: 710, height: 850, centerX: 0, centerY: 10 },
        {
          img_board: image({ ...board, fill: true }),
          img_title: ribbon('选择服务器'),
          lab_latest: label({ text: '上次登录', ...onPaper(28), x: 56, y: 88 }),
          list_latest: list(() => ServerItemView, { x: 206, y: 66, repeatX: 1, repeatY: 1, selectable: true }),
          img_pages: image({ ...sheet, left: 26, top: 160, width: 158, bottom: 106 }),
          lab_recent: label({ text: '最近登录', ...onPaper(26), x: 50, y: 186 }),
          list_page: list(
            scaleButton({
              skin: skin('yeqian'),
              stateNum: 2,
              width: 146,
              label: '',
              labelStyle: { ...onColor(24), centerY: -3 },
            }),
            { left: 32, top: 228, width: 146, bottom: 122, gap: 6 },
          ),
          img_servers: image({ ...sheet, left: 192, top: 160, right: 26, bottom: 106 }),
          lab_all: label({ text: '所有服务器', ...onPaper(26), x: 216, y: 186 }),
          list_server: list(() => ServerItemView, {
            x: 206,
            y: 238,
            columns: 2,
            spaceX: 10,
            spaceY: 18,
            repeatY: 5,
            selectable: true,
          }),
          row_legend: row(
            { centerX: 0, bottom: 56, gap: 40 },
            { box_full: legend(states[0]), box_smooth: legend(states[1]), box_closed: legend(states[2]) },
          ),
        },
      ),
    },
  ),
});

export class ServerListView extends screen(() => ServerListUI) {
  private pageIndex = 0;

  protected override createChildren(): void {
    this.box_bg.on('click', this, this.leave);
    this.list_latest.selectHandler = i => this.choose(GameData.SDKProxy.latestServerIDS[i]!);
    this.list_server.selectHandler = i => this.choose(this.pageIDs[i]!);
  }

  protected override onOpen(): void {
    this.refresh();
    void GameData.SDKProxy.serverListData().then(hasList => {
      if (hasList && !this.destroyed) this.refresh();
    });
  }

  private get serverIDs(): number[] {
    return GameData.SDKProxy.serverIDS.sort((a, b) => a - b);
  }

  private get pageIDs(): number[] {
    return this.serverIDs.slice(this.pageIndex * SERVERS_PER_PAGE, (this.pageIndex + 1) * SERVERS_PER_PAGE);
  }

  private refresh(): void {
    const { SDKProxy } = GameData;
    const fill = (cell: ServerItemView, id: number) => cell.show(SDKProxy.getServerInfo(id));
    this.list_latest.show(SDKProxy.latestServerIDS.slice(0, 1), fill);
    this.list_server.show(this.pageIDs, fill);
    const pages = Array.from({ length: Math.ceil(this.serverIDs.length / SERVERS_PER_PAGE) }, (_, i) => i);
    this.list_page.show(pages, (cell, i) => {
      cell.label = `${i * SERVERS_PER_PAGE + 1}-${(i + 1) * SERVERS_PER_PAGE}`;
      cell.selected = i === this.pageIndex;
      cell.clickHandler = () => this.turnTo(i);
    });
  }

  private turnTo(page: number): void {
    this.pageIndex = page;
    this.refresh();
  }

  private choose(id: number): void {
    const server = GameData.SDKProxy.getServerInfo(id);
    if (server) GameData.SDKProxy.chooseServer(server);
    this.leave();
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    ServerListView: object;
  }
}
