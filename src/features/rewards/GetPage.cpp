/*
 * Shows received rewards as icons in a scrolling view, in a style chosen by the page type. Both
 * ways of opening meet in Begin, which hides the content, lets SetupPage fill it from the showings
 * table, and starts Display to reveal it and later enable the mask button. Each fill method adds
 * its icons and then calls SetLayoutGroupStyle with their number. The close callback is taken out
 * of the stored parameter, so that it runs once however the page ends.
 */
#include "features/rewards/GetPage.h"

#include "common/ItemCommonMethod.h"
#include "features/bag/ItemTipsPage.h"
#include "scene/Events.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/icons/SharedIcon.h"
#include "ui/kit/FlowLayout.h"

using enum GetPageType;

// The other names have templates of their own.
static const PageClass<GetPage> getPageEntries[] = {
    {"ActivityGetPage", PopUp}, {"SeaAreaGetPage", PopUp},  {"GemCombineGetPage", PopUp},
    {"ChessGetPage", PopUp},    {"WarChessGetPage", PopUp}, {"WarChessChestGetPage", PopUp},
    {"GetPage", PopUp}};

// One row of the table below. The method and the anchor are pointers to members, so one static
// table serves every instance of the page.
struct GetPage::Showing {
  GetPageType type;
  const char* title;  // none: as the template has it
  void (GetPage::*fill)(const GetPageParam& received);
  int effect = UIEffectResId::None;
  Ui<Node> GetPage::* anchor = &GetPage::turnGetEffectAnchor;
};

using namespace UIEffectResId;
// SetupPage searches this by type, and a type without a row closes the page, so a new type needs
// an entry here.
const GetPage::Showing GetPage::showings[] = {
    {GetItems, "text_getpage_title_get_items", &GetPage::FillRewardList, EffectId_GetPageOpen,
     &GetPage::getEffectAnchor},
    {LoopReward, "text_getpage_title_loop_reward", &GetPage::FillRewardList, EffectId_GetPageOpen,
     &GetPage::getEffectAnchor},
    {GetMayItems, "text_Maygetpage_title_loop_reward", &GetPage::FillRewardList, EffectId_GetPageOpen,
     &GetPage::getEffectAnchor},
    {TurnGetItem, nullptr, &GetPage::FillRewardList, EffectId_Turn_GetItem},
    {ItemRewardList, nullptr, &GetPage::FillItems, EffectId_ItemRewardList},
    {WarChessRewards, nullptr, &GetPage::FillRewardList},
    {CommonRewards, nullptr, &GetPage::FillRewardList, EffectId_CommonEffect_GetItem},
    {GemCombineRewards, nullptr, &GetPage::FillWithBindMarks, EffectId_ItemRewardList, &GetPage::getEffectAnchor},
    {HeroExpReturn, "returnExpGet", &GetPage::FillRewardList, EffectId_GetPageOpen, &GetPage::getEffectAnchor},
    {SeaAreaRewards, nullptr, &GetPage::FillRewardList, EffectId_WC_Computation},
    {PuzzlePieceReward, "text_getpage_title_get_items", &GetPage::FillRewardListCommon, EffectId_GetPageOpen,
     &GetPage::getEffectAnchor},
    {KRAHangUpReward, nullptr, &GetPage::FillCells},
    {PartnerTaskGetAward, nullptr, &GetPage::FillRewardList, EffectId_SeaHangCongratulation, &GetPage::getEffectAnchor},
    {UR, "text_getpage_title_get_items", &GetPage::FillRewardsOnly, EffectId_ItemRewardList},
};

// Works on a list of its own, so the order of the caller's list stays as it was.
static ItemList InOrder(const ItemList& items, bool combine) {
  ItemList result;
  if (combine) {
    ItemCommonMethod::ItemCombine(items, result, true);
  } else {
    result = items;
    ItemCommonMethod::SortItemBase(result);
  }
  return result;
}

GetPage::Parameter GetPage::Sample() {
  return {.rewardList = CommonMethod::ParseItemBase("5,0,2000;1,0,60;1001,212001,5;1001,211001,12;1001,214011,2")};
}

void GetPage::DoOpen() {
  // Display empties the parameter once the rewards have been seen, so a page brought back after
  // that finds none and closes.
  if (!Params().Is<GetPageParam>()) return Close();
  Begin();
}

// Who has asked meanwhile waits for the same end, or would wait for ever.
void GetPage::DoReopen() {
  if (!Params().Is<GetPageParam>()) return;
  // The capture copies the old callback before the assignment replaces it. A third request wraps
  // the pair again, and all three run in the order they came.
  onCloseEvent = [first = onCloseEvent, then = TakeParam().onCloseEvent] {
    first();
    then();
  };
}

// Shows the page without going through DoOpen; CloseGetPageManual is its counterpart and clears
// the icons for the next use.
void GetPage::OpenGetPageManual(GetPageParam param) {
  node.SetActive(true);
  SetParams(std::move(param));
  Begin();
}

void GetPage::Begin() {
  On(CommonEvent::On_SceneDestroy, &GetPage::HandleSceneDestroy);
  HasShownRewardList = false;
  contentRoot.SetActive(false);
  SetMaskButtonActive(false);
  // This must come before Display starts, which reads the type and reveals the icons added here.
  SetupPage(TakeParam());
  Run(Display());
}

// The page may be shown again with the same parameter, but whoever waits for its end is told once.
GetPageParam GetPage::TakeParam() {
  const auto given = Params().Get<GetPageParam>();
  // The copy without the callback goes back into the page's parameters, while the caller gets the
  // full one.
  auto kept = given;
  kept.onCloseEvent = {};
  SetParams(std::move(kept));
  return given;
}

Routine GetPage::Display() {
  co_await Seconds(showPageDelay);
  contentRoot.SetActive(true);
  scrollView->SetPosition(Axis::Vertical, type == GemCombineRewards ? 0 : 1);
  HasShownRewardList = true;
  // The first wait is subtracted, so minPageDuration counts from the start: a delay of 0.5 and a
  // duration of 2 would leave 1.5 seconds here.
  co_await Seconds(minPageDuration - showPageDelay);
  SetMaskButtonActive(true);
  SetParams({});  // it has been seen: after a fight that begins now it doesn't come back
}

void GetPage::CloseGetPageManual() {
  // The loop runs over a copy of the list, because destroying a child may change the original.
  for (Node* child : std::vector(turnGetEffectAnchor->Children())) Destroy(child);
  node.SetActive(false);
  for (Node* child : std::vector(scrollView->Content().node.Children())) {
    if (child->Active()) Destroy(child);  // the others are what the icons are copied from
  }
  // The callback is emptied before it runs and comes last, so it may open this page again: the
  // view is already cleared, and a new callback is not overwritten.
  std::exchange(onCloseEvent, {})();
}

void GetPage::DoClose(bool immediately) {
  // After a manual close the callback is already empty, so the caller is not told twice.
  std::exchange(onCloseEvent, {})();
  QXPage::DoClose(immediately);
}

void GetPage::SetMaskButtonActive(bool enable) { maskButton->SetEnabled(enable); }

void GetPage::SetupPage(const GetPageParam& param) {
  type = param.type;
  // It is stored before the type is looked up, so that closing for an unknown type can still tell
  // whoever waits.
  onCloseEvent = param.onCloseEvent;
  const Showing* showing = Find(showings, &Showing::type, type);
  if (!showing) return Close();
  if (showing->title) titleText = T(showing->title);
  // Only the two reward lists are put in order; itemRewardList and extraParam reach the fill
  // method as they were given.
  GetPageParam received = param;
  received.rewardList = InOrder(param.rewardList, param.combineItems);
  received.leaderRewardList = InOrder(param.leaderRewardList, param.combineItems);
  (this->*showing->fill)(received);
  if (showing->effect == UIEffectResId::None) return;
  UIEffectManager::PlayEffectImmediate(showing->effect, this->*showing->anchor, &GetPage::OnEffectShowCallback);
}

void GetPage::OnEffectShowCallback(Node& effect) {
  // Clears whatever offset, turn or scale the effect came with, so that it sits exactly on its
  // anchor.
  effect.SetLocalPosition({});
  effect.SetLocalEuler({});
  effect.SetLocalScale(Vec3::one);
}

void GetPage::FillRewardList(const GetPageParam& received) {
  // Leader rewards stand in front and carry a mark; the layout counts both lists together.
  for (const auto& item : received.leaderRewardList) AddIcon(*item).SetLeaderRewardMark(true);
  for (const auto& item : received.rewardList) AddIcon(*item);
  SetLayoutGroupStyle(received.leaderRewardList.size() + received.rewardList.size());
}

// The new parameter holds nothing but rewardList, so leader rewards are left out for this type.
void GetPage::FillRewardsOnly(const GetPageParam& received) { FillRewardList({.rewardList = received.rewardList}); }

void GetPage::FillWithBindMarks(const GetPageParam& received) {
  for (const auto& item : received.leaderRewardList) AddIcon(*item).SetLeaderRewardMark(true);
  // Unlike FillRewardList this also shows whether an item is bound, though not for leader rewards.
  for (const auto& item : received.rewardList) AddIcon(*item).SetBindMark(item->bind);
  SetLayoutGroupStyle(received.leaderRewardList.size() + received.rewardList.size());
}

void GetPage::FillRewardListCommon(const GetPageParam& received) {
  FillRewardList(received);
  auto* extra = dynamic_cast<CreateCommonIconsExtraParam*>(received.extraParam.get());
  // Without an extra parameter, or with one of another kind, the plain rewards are all there is.
  if (!extra) return;
  const auto icons = extra->CreateCommonIcons(*pieceRewardIconPrefab);
  for (CommonIcon* icon : icons) {
    // It has to be active to be seen, and also to be removed later, since CloseGetPageManual
    // spares inactive children.
    icon->node.SetActive(true);
    icon->node.SetParent(&scrollView->Content().node, Keep::Local);
    ScaleIcon(*icon);
  }
  // This replaces the layout that FillRewardList chose for its own icons: 2 rewards alone are
  // centred, but with 2 more icons the count is 4 and the rule for longer lists applies.
  SetLayoutGroupStyle(icons.size() + received.rewardList.size() + received.leaderRewardList.size());
}

void GetPage::FillItems(const GetPageParam& received) {
  for (const auto& item : received.itemRewardList) {
    CommonIcon& icon = rewardIconPrefab.Copy(&scrollView->Content().node);
    icon.SetData(item->itemId, item->itemType, item->itemNumber, {});
    // The icon holds on to the item, which is still needed when it is clicked. Equipment opens its
    // own page, anything else a description.
    icon.ClickItemFunc = [item] {
      const bool isEquipment =
          item->itemType == msg::ItemBaseType::EQUIPMENT || item->itemType == msg::ItemBaseType::EQUIPMENT_STATIC;
      if (isEquipment) return OpenPage("EquipInfoPage", item);
      CommonMethod::ShowDescription(item->itemId, TextureType::ITEM, item->itemType, item->itemNumber);
    };
    ScaleIcon(icon);
  }
  SetLayoutGroupStyle(received.itemRewardList.size());
}

void GetPage::FillCells(const GetPageParam& received) {
  SpecialProcess();
  for (const auto& item : received.rewardList) {
    // A template without a cell gets plain icons instead.
    if (!cell) {
      AddIcon(*item);
      continue;
    }
    Node& copy = Copy(*cell, &scrollView->Content().node);
    copy.SetActive(true);
    // The icon sits somewhere inside the copied cell; a cell without one is still shown, only not
    // filled.
    if (auto* icon = copy.GetBelow<CommonIcon>()) ShowIcon(*icon, *item);
  }
  SetLayoutGroupStyle(received.rewardList.size());
}

CommonIcon& GetPage::AddIcon(const msg::ItemBase& item) {
  CommonIcon& icon = rewardIconPrefab.Copy(&scrollView->Content().node);
  ShowIcon(icon, item);
  return icon;
}

void GetPage::ShowIcon(CommonIcon& icon, const msg::ItemBase& item) {
  icon.Refresh(item, item.num, true);
  // The item is captured as a copy, because the reference is only good during this call and the
  // click comes later.
  icon.ClickItemFunc = [this, item] { CommonMethod::ResourseLoadTip(item, *objDetailUIAnchor, true); };
  ScaleIcon(icon);
}

void GetPage::ScaleIcon(CommonIcon& icon) { icon.node.SetLocalScale({rewadIconScale, rewadIconScale, 1}); }

// The pivot says where icons stand that do not fill the view.
void GetPage::SetLayoutGroupStyle(size_t count) {
  constexpr size_t few = 3;
  Rect& content = scrollView->Content();
  // These nodes show only from the fourth icon on.
  for (Node* node : flag) node->SetActive(count > few);
  FitView(static_cast<int>(count));
  // The order of the cases matters: up to three icons are centred whatever the type, and only
  // longer lists look at it.
  if (count <= few) {
    content.SetPivot({0.5f, 0.5f});
  } else if (type == GemCombineRewards) {
    content.SetPivot({0.5f, 1});
  } else if (type == WarChessRewards) {
    // 4 or 5 icons still stand in the middle; from 6 on they start at the left edge, where
    // scrolling begins.
    content.SetPivot({count > few + 2 ? 0 : 0.5f, 0.5f});
  } else {
    content.SetPivot({0, 1});
  }
}

// It is as high as the icons need, up to two rows; what is more scrolls.
void GetPage::FitView(int count) {
  constexpr float rowHeight = 124;
  auto* grid = scrollView->Content().node.GetExact<FlowLayout>();
  auto* view = scrollView->node.GetExact<FlowItem>();
  // With no icons the height stays, and the column count below is not set to 0.
  if (!grid || !view || count == 0) return;
  // Up to three items get one column each and so stay in a single row.
  if (type == ItemRewardList && count <= 3) grid->columns = count;
  // Rounds up: 7 icons in 5 columns give (7 + 4) / 5 = 2 rows and a height of 248. 11 icons give 3
  // rows, but the height stays at 248. The minimum of 1 prevents a division by zero.
  const int columns = std::max<int>(grid->columns, 1), rows = (count + columns - 1) / columns;
  view->SetPreferred({view->Preferred().x, rowHeight * static_cast<float>(std::min(rows, 2))});
}
