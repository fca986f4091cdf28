// The list of all families by rank, with the search by name and the player's applications.
import { SystemID } from '../../../common/ids.ts';
import { memberLimit } from '../../../common/rules/family.ts';
import { formatTime } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, input, label } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { rowBackground } from '../../ui/common/bag-rows.ts';
import { closeButton, currencyBar, listField } from '../../ui/common/frames.ts';
import { pageOnScroll, RankingPlaceView } from '../../ui/common/ranking-rows.ts';
import { onSingleTap } from '../../ui/common/single-tap.ts';
import { onColor, onPaper, TEXT_BAD, TEXT_GOOD, TEXT_POWER, textButton, title } from '../../ui/common/styles.ts';
import { formatNum2Str } from '../../ui/numbers.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { onTap } from '../../ui/widgets/press.ts';
import { inputFrame, inputText, tallBoard, tallShade } from './controls.ts';
import type { FamilyInfo } from './FamilyProxy.ts';

/**
 * The two buttons of a row lie in the same place, which works because show() never makes both
 * visible.
 */
const rowButton = (text: string, color: 'green' | 'blue') =>
  scaleButton({
    ...textButton(text, color),
    labelStyle: { ...onColor(26), centerY: -3 },
    width: 152,
    height: 68,
    right: 14,
    centerY: -2,
  });

const FamilyListItemUI = layout(
  'ui.Family.FamilyListItemUI',
  {
    img_row: rowBackground(),
    box_place: view(() => RankingPlaceView, { x: 14, centerY: -2 }),
    lab_name: label({ ...onPaper(30, TEXT_POWER), x: 108, y: 16 }),
    lab_lv: label({ ...onPaper(26, TEXT_GOOD), x: 376, y: 18 }),
    lab_chiefTitle: label({ text: '族长:', ...onPaper(23), x: 108, y: 56 }),
    lab_chief: label({ ...onPaper(23), x: 170, y: 56 }),
    img_member: image({ skin: 'res/familyranking/members.png', x: 104, y: 86 }),
    lab_member: label({ ...onPaper(24), x: 148, y: 94 }),
    img_activeDegree: image({ skin: 'res/familyranking/activity.png', x: 250, y: 86 }),
    lab_activeDegree: label({ ...onPaper(24), x: 290, y: 94 }),
    btn_apply: rowButton('申请', 'green'),
    btn_cancel: rowButton('取消申请', 'blue'),
  },
  { width: 620, height: 144 },
);

class FamilyListItemView extends viewOf(() => FamilyListItemUI) {
  show({ id, rank, name, chief, lv, memberCnt, activeDegree }: FamilyInfo): void {
    const { FamilyProxy, tables } = GameData;
    // Read from the proxy at each drawing, so the reply to an application only has to refresh the
    // list to swap the buttons.
    const hasApplied = FamilyProxy.applyFamilyIDs.includes(id);
    this.box_place.show(rank);
    this.lab_name.text = name;
    this.lab_lv.text = `lv:${lv}`;
    this.lab_chief.text = chief;
    // The limit is not sent with the family but worked out from its level.
    this.lab_member.text = `${memberCnt}/${memberLimit(tables, lv)}`;
    this.lab_activeDegree.text = formatNum2Str(activeDegree);
    // Without a family exactly one of the two buttons shows; with one, neither does.
    this.btn_apply.visible = !FamilyProxy.myFamilyID && !hasApplied;
    this.btn_cancel.visible = !FamilyProxy.myFamilyID && hasApplied;
    // Bound at each show, because the handler holds the id of the family that the row shows now.
    // Bound once, a reused row would apply to a former family.
    onSingleTap(this.btn_apply, () => apply(id));
    onSingleTap(this.btn_cancel, () => FamilyProxy.cancelApply(id));
  }
}

/**
 * The cooldown is tested at the tap and not when the row is drawn, since it can run out while the
 * list is open. At exactly 0 the application goes through.
 */
function apply(familyID: number): void {
  if (GameData.FamilyProxy.getJoinCooldown() > 0) UIManager.showToast('申请家族冷却时间未到');
  else GameData.FamilyProxy.applyFamily(familyID);
}

/**
 * Founding waits for the same cooldown as joining, so the dialog does not even open before it has
 * ended.
 */
function openCreation(): void {
  if (GameData.FamilyProxy.getJoinCooldown() > 0) UIManager.showToast('创建家族冷却时间未到');
  else UIManager.startup('FamilyCreateView');
}

/**
 * The distance of the list from the board's lower edge. The larger one leaves room for the create
 * button, which only players without a family see.
 */
const LIST_BOTTOM_PX = { withButton: 128, alone: 40 };
/**
 * How far the field behind the list reaches below it: with the button, the list ends at 128 and
 * the field at 120.
 */
const LIST_PADDING_PX = 8;

const FamilyListUI = layout('ui.Family.FamilyListUI', {
  box_bg: box({}, { img_dark: tallShade() }),
  box_view: box(
    {},
    {
      box_panel: image(tallBoard, {
        img_title: title('家族列表'),
        btn_close: closeButton({ right: -8, top: -24 }),
        lab_leave: label({ ...onPaper(24, TEXT_BAD), centerX: 0, y: 48 }),
        img_search: image(
          { ...inputFrame, x: 32, y: 82, width: 456, height: 64 },
          { input_name: input({ ...inputText('输入家族名称进行搜索'), maxLength: 12 }) },
        ),
        btn_search: scaleButton({ ...textButton('搜 索', 'blue'), width: 164, right: 30, y: 76 }),
        img_field: listField(162),
        lab_empty: label({ text: '没有找到这样的家族喵', ...onPaper(28), centerX: 0, y: 420, visible: false }),
        list_family: list(() => FamilyListItemView, {
          columns: 1,
          gap: 4,
          centerX: 0,
          top: 172,
          bottom: LIST_BOTTOM_PX.alone,
        }),
        btn_create: scaleButton({ ...textButton('创建家族', 'orange'), width: 260, centerX: 0, bottom: 30 }),
      }),
      box_topmenu: currencyBar(),
    },
  ),
});

/**
 * Shows either the ranking or the results of a search in the same list. The proxy collects the
 * pages of both in separate maps; isSearching decides which map the rows come from and which
 * request fetches the next page. Replies switch between the two through refreshView().
 */
export class FamilyListView extends screen(() => FamilyListUI) {
  /** Whether the rows are the results of the last search, and not the ranking. */
  private isSearching = false;
  /**
   * The text that was last sent, kept apart from the field: the player may already be typing
   * something else while scrolling for more results of the old search.
   */
  private searchText = '';
  private families: readonly FamilyInfo[] = [];
  /**
   * The slide belongs to the first rows that appear. Without this flag it would run again at every
   * reply.
   */
  private hasSlid = false;

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
    onTap(this.img_dark, () => this.leave());
    this.btn_search.clickHandler = () => this.search();
    this.btn_create.clickHandler = openCreation;
    // Runs when scrolling calls for more rows; requestNextPage() decides which list goes on.
    pageOnScroll(this.list_family, () => this.requestNextPage());
    this.box_topmenu.setItem(SystemID.GOLD, SystemID.MONEY);
  }

  protected override onOpen(): void {
    this.load();
    this.refreshView();
  }

  /** Asks for the first page of the ranking, unless search results are shown. */
  load(): void {
    if (!this.isSearching) GameData.FamilyProxy.requestFamilyList(0, true);
  }

  protected override onClosed(): void {
    // Results are not kept beyond closing. The proxy itself may already be gone by then, hence the
    // optional access.
    GameData.FamilyProxy?.searchDic.clear();
  }

  /** Without `isSearching`, the list goes on showing what it shows. */
  refreshView(isSearching = this.isSearching): void {
    const { myFamilyID, familyInfoDic, searchDic } = GameData.FamilyProxy;
    // Only on a switch between ranking and results, as the old position means nothing in the other
    // list. A further page of the same list must leave the player where they are.
    if (isSearching !== this.isSearching) this.list_family.scrollTo(0);
    this.isSearching = isSearching;
    // Ranks 3, 1, 2 come out as 1, 2, 3, whatever order the pages arrived in. The spread makes a
    // new array, so sorting does not touch the map. Search results keep the order in which they
    // were added.
    this.families = isSearching ? [...searchDic.values()] : [...familyInfoDic.values()].sort((a, b) => a.rank - b.rank);
    this.btn_create.visible = !myFamilyID;
    // Set at each refresh, since the player can gain or lose a family while the list is open. The
    // field follows the list and so must come second.
    this.list_family.bottom = myFamilyID ? LIST_BOTTOM_PX.alone : LIST_BOTTOM_PX.withButton;
    this.img_field.bottom = this.list_family.bottom - LIST_PADDING_PX;
    // An empty ranking may simply not have arrived yet, so only an empty search says that nothing
    // was found.
    this.lab_empty.visible = isSearching && this.families.length === 0;
    this.list_family.show(this.families, (row, family) => row.show(family));
    // The first drawing often has no rows, so the slide waits for a refresh that brings some.
    if (!this.hasSlid && this.families.length > 0) {
      this.hasSlid = true;
      UIManager.listItemSlide(this.list_family);
    }
    this.refreshJoinCD();
  }

  /** Whoever finds a family while looking for one is led to it. */
  onFamilyChanged(): void {
    // The family view opens only if this one was really shut, so a second message cannot open it
    // again.
    if (GameData.FamilyProxy.myFamilyID && UIManager.shutdown(this)) UIManager.startup('FamilyView');
  }

  /**
   * Also called on SECOND_LOOP, apart from refreshView(), so the countdown moves on without the
   * rows being drawn again. A negative remainder hides the label.
   */
  refreshJoinCD(): void {
    const leftMs = GameData.FamilyProxy.getJoinCooldown();
    this.lab_leave.visible = leftMs >= 0;
    this.lab_leave.text = `冷却时间：${formatTime(leftMs)}`;
  }

  private search(): void {
    // An empty field is ignored and leaves the list as it is.
    if (!this.input_name.text) return;
    this.searchText = this.input_name.text;
    // Must come before the request: the size of this map is the offset for the next page, and old
    // results would mix with the new ones. The rows on screen stay until the reply, as they are
    // drawn from this.families.
    GameData.FamilyProxy.searchDic.clear();
    GameData.FamilyProxy.requestSearch(this.searchText, 0);
  }

  private requestNextPage(): void {
    const { FamilyProxy } = GameData;
    // With no rows there is no page to continue from; the first one is asked for by load() or
    // search().
    if (this.families.length === 0) return;
    // The number of results so far is the offset: after 20 results the next request starts at 20.
    // The ranking goes on from the rank that the proxy remembers.
    if (this.isSearching) FamilyProxy.requestSearch(this.searchText, FamilyProxy.searchDic.size);
    else FamilyProxy.requestFamilyList(FamilyProxy.nextListRank);
  }
}

export class FamilyListViewMediator extends ScreenMediator<FamilyListView> {
  /**
   * The argument of refreshView() picks the list. Ranking pages and the replies about applications
   * lead to the ranking, even from search results; a search reply leads to the results; a change
   * of attributes keeps whichever is shown.
   */
  override interests = [
    on(['s2c_family_rank_info_ret', 's2c_apply_for_join_family_ret', 's2c_cancel_apply_family_ret'], () =>
      this.view.refreshView(false),
    ),
    on('s2c_family_search_like_ret', () => this.view.refreshView(true)),
    on('s2c_syn_family_attribute', () => this.view.refreshView()),
    on('FamilyChanged', () => this.view.onFamilyChanged()),
    // A page may have been lost with the connection.
    on('s2c_player_login_complete_notify', () => this.view.load()),
    on('SECOND_LOOP', () => this.view.refreshJoinCD()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    FamilyListView: object;
  }
}
