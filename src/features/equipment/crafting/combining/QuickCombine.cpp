/*
 * Drives a bulk combine from choice to result, leaving the rules to a derived page. That page
 * calls Offer to fill both dropdowns; the button then checks the feature switch and runs
 * MarkAndCombine, which plays an effect on the visible bag cells that WillBeUsed accepts and
 * awaits OnOneKeyCombine. When cells were marked, the body is hidden and the blocker is up, so the
 * derived page has to end with ShowRewards or Restore to give the controls back.
 */
#include "features/equipment/crafting/combining/QuickCombine.h"

#include "engine/lists/ScrollView.h"
#include "features/bag/BagInfinityCell.h"
#include "features/bag/page/BagCellItem.h"
#include "features/rewards/GetPageParam.h"
#include "framework/switches/SwitchManager.h"
#include "queries/TableItemBlo.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pictures/PictureByName.h"

// `offered` runs one behind the dropdown, whose option 0 means all. A kind whose item has no table
// row is left out of both lists, which keeps their indexes in step.
void QuickCombine::Offer(const std::string& all, const std::string& allIcon, const std::vector<Kind>& kinds,
                         int highest) {
  std::vector<Dropdown::Option> options{{all, PictureByName(TextureType::ITEM, allIcon)}};
  offered.clear();
  for (const auto& [kind, itemId] : kinds) {
    const auto* item = TableItemBlo::GetTableItem(itemId);
    if (!item) continue;
    offered.push_back(kind);
    options.push_back({std::string(item->name), PictureByName(TextureType::ITEM, item->icon)});
  }
  typeDropdown->SetOptions(std::move(options));

  topLevel = highest;
  std::vector<Dropdown::Option> levels;
  // Highest first, because MaxCombineLevel subtracts the option's index from topLevel: with 5 on
  // top, index 2 is level 3. With a top of 1 the list stays empty.
  for (int level = topLevel; level >= 2; --level) levels.push_back({T("numberLv", level), nullptr});
  levelDropdown->SetOptions(std::move(levels));
  ShowBody(true);
  blocker.SetActive(false);
  CloseTipMethod();
}

std::vector<int> QuickCombine::ChosenKinds() const {
  const auto* chosen = At(offered, typeDropdown->Value() - 1);
  return chosen ? std::vector{*chosen} : offered;
}

void QuickCombine::OnClickCombineBtn() {
  if (!SwitchManager::Instance().GetSwitchStates(feature))
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("FunctionNotOpen");
  Run(MarkAndCombine());
}

Routine QuickCombine::MarkAndCombine() {
  // The wait gives the effect time to be seen; with nothing marked, one frame is enough.
  if (SpawnParticleWhitchCanBeCombined() > 0) {
    ShowBody(false);
    blocker.SetActive(true);
    co_await Seconds(1.5f);
  } else {
    co_await NextFrame();
  }
  co_await OnOneKeyCombine();
}

int QuickCombine::SpawnParticleWhitchCanBeCombined() {
  int marked = 0;
  if (!bagScrollView) return marked;
  const Rect& window = bagScrollView->node.Get<ScrollView>()->Viewport();
  ForEachCell<BagCellItem>(*bagScrollView, [&](const BagCellItem& view) {
    const auto& cell = view.Cell();
    if (!cell || !cell->isFill || !WillBeUsed(*cell)) return;
    const Area area = view.node.rect->Area();
    // The cell's centre is brought into the window's own space. The two overlap only if the
    // centres are closer than half the summed sizes on both axes: a cell 100 wide in a window 600
    // wide is still partly visible 340 off centre, but not at 350.
    const Vec2 middle = window.node.ToLocal(view.node.ToWorld({area.Center().x, area.Center().y, 0})).XY();
    const Vec2 away = middle - window.Area().Center(), reach = (area.Size() + window.Area().Size()) / 2;
    if (std::abs(away.x) >= reach.x || std::abs(away.y) >= reach.y) return;  // unseen
    UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Gem_Quick_Combine, &view.node);
    ++marked;
  });
  return marked;
}

void QuickCombine::ShowBody(bool isShown) {
  content.SetActive(isShown);
  mask.SetActive(isShown);
}

void QuickCombine::Restore() {
  blocker.SetActive(false);
  ShowBody(true);
}

void QuickCombine::ShowRewards(const ItemList& rewards, const char* noneTip) {
  // Without rewards the body returns for another try. With them it stays hidden, and closing the
  // rewards page closes this one too.
  blocker.SetActive(false);
  ShowBody(rewards.empty());
  if (rewards.empty()) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip(noneTip);
  OpenPage("GemCombineGetPage", GetPageParam{.type = GetPageType::GemCombineRewards,
                                             .rewardList = rewards,
                                             .combineItems = false,
                                             .onCloseEvent = {this, &QuickCombine::Close}});
}

void QuickCombine::OpenTipPage() {
  tipObj.SetActive(true);
  const Callback<void()> close{this, &QuickCombine::CloseTipMethod};
  // A call still pending from an earlier press would hide the tip too soon, so each press starts
  // the delay anew.
  CancelCall(close);
  CallLater(2, close);
}
