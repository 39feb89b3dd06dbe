/*
 * Runs the pages of a prize wheel with two pools: the wheel, the chances, the rewards that share
 * the last slot, and the past draws. Handlers store the server's replies in the shared manager,
 * and the widgets are then filled from there. A draw goes out through Draw, comes back in
 * OnDrawResult, passes through the running light or skips it, and ends in ShowRewardPopup, whose
 * callback frees the buttons and refreshes the wheel. The chances and history pages get the pool
 * as a number, and whatever is not 2 counts as Normal.
 */
#include "features/mini_games/summer_treasure/SummerTreasurePage.h"

#include "data/common/Currencies.h"
#include "data/common/Times.h"
#include "data/items/ItemLooks.h"
#include "data/player/StaticData.h"
#include "features/rewards/ShowReceived.h"
#include "framework/time/ServerTimerTool.h"
#include "local_servers/state/Things.h"
#include "queries/TableGameModuleTargetBlo.h"
#include "ui/kit/Dress.h"
#include "ui/shared_pages/ExplainPage.h"

// The names registered here are the ones OpenPage is called with further down, so both have to
// change together.
static PageClass<SummerTreasurePage> summerTreasurePageEntry{"SummerTreasure/SummerTreasurePage", {.sleeps = true}};
static PageClass<SummerTreasureProbPage> summerTreasureProbPageEntry{"SummerTreasure/SummerTreasureProbPage",
                                                                     {.type = PageType::Cover, .sleeps = true}};
static PageClass<SummerTreasureOtherRewardPopup> summerTreasureOtherRewardPopupEntry{
    "SummerTreasure/SummerTreasureOtherRewardPopup", PopUp};
static PageClass<SummerTreasureHistoryPage> summerTreasureHistoryPageEntry{"SummerTreasure/SummerTreasureHistoryPage",
                                                                           PopUp};

using Pool = SummerTreasurePoolType;

static SummerTreasureManager& Dive() { return SummerTreasureManager::Instance(); }
static std::string NameOf(const msg::ItemBase& item) { return CommonMethod::GetCommonName(item.id, item.type); }
// A negative count means no limit, as Remain returns -1 for it; 0 still reads "Available: 0".
static std::string LeftOf(int remain) { return remain < 0 ? "Unlimited" : fmt::format("Available: {}", remain); }

// --- the wheel

void SummerTreasureWheelSlot::Refresh(const SummerWheelItemDisplay* shown, bool isOthers) {
  // An empty slot takes -1 so that OnDrawResult cannot match the id of a reward it showed earlier.
  rewardId = shown ? shown->rewardId : -1;
  SetHighlight(false);
  itemIcon.SetActive(shown && !isOthers);
  otherRewardNode.SetActive(shown && isOthers);
  depletedMask.SetActive(shown && shown->IsSoldOut());
  // The order of the tests matters: an empty slot stays blank, sold out wins over any count, and
  // the slot for the others has no count because it stands for several rewards. With maxTimes 5
  // and drawnTimes 2 the text is "Available: 3".
  remainCountText = !shown ? "" : shown->IsSoldOut() ? "Sold Out" : isOthers ? "" : LeftOf(shown->Remain());
  if (shown && !isOthers) itemIcon = shown->item;
}

void SummerTreasurePage::DoOpen() {
  QXPage::DoOpen();
  // The handlers are registered before the request at the end, so that its reply finds them.
  On([this](const msg::SCEnterSummerRecruit& told) {
    Dive().Keep(told);
    RefreshAll();
  });
  On(&SummerTreasurePage::OnDrawResult);
  // Records and chances are stored here too, because OnClickHistory and OnClickProb send their
  // requests before they open the pages that show them.
  On([](const msg::SCSummerRecruitRecord& told) { Dive().history = told; });
  On([](const msg::SCSummerRecruitProb& told) { Dive().CachedProb = told; });
  SetBusy(false);
  // Shows what the manager already holds; the reply to the request below fills the page again.
  RefreshAll();
  Tell(msg::CSEnterSummerRecruit{});
}

void SummerTreasurePage::RefreshAll() {
  const bool isSpecial = _curPool == Pool::Special;
  RefreshRewards();
  RefreshTopRewards();
  poolName = isSpecial ? "Deep Dive" : "Shallow Dive";
  switchPoolBtnText = dress::Caption(isSpecial ? "切换至常规卡池" : "切换至进阶卡池");
  // While the cost of the pool is unknown, the icons and prices stay as they are.
  if (const auto cost = Dive().CostOf(_curPool)) {
    drawOneIcon = CommonMethod::GetIconName(cost->type, cost->id);
    drawTenIcon = CommonMethod::GetIconName(cost->type, cost->id);
    drawOneCost = int64_t{cost->num};
    // Ten draws cost exactly ten times one, so a cost of 3 shows 30. The number is widened before
    // the multiplication, which is then done in 64 bits.
    drawTenCost = int64_t{cost->num} * 10;
  }
  // An end time below 1 means that none is known yet, so the text stays empty instead of showing a
  // date from 1970.
  endTimeText = Dive().EndTime < 1 ? "" : CommonMethod::GetTimeStringByUnixTime(Dive().EndTime);
  // Both balances are shown whichever pool is chosen; a pool without a known cost leaves its text
  // empty.
  const auto held = [](Pool pool) {
    const auto cost = Dive().CostOf(pool);
    return cost ? CommonMethod::ParseCoinNumber(Root().GetItemCountById(cost->id, cost->type)) : "";
  };
  normalPoolCostRemainText = held(Pool::Normal);
  specialPoolCostRemainText = held(Pool::Special);
  rewardText = T(isSpecial ? "SummerTreasureReward_S" : "SummerTreasureReward_N");
  specialRewardText = T(isSpecial ? "SummerTreasureSpecialReward_S" : "SummerTreasureSpecialReward_N");
}

void SummerTreasurePage::RefreshRewards() {
  const auto items = Dive().GetWheelSlotItems(_curPool);
  const int last = rewardSlots.Count() - 1;
  for (int i = 0; i <= last; ++i) {
    const auto* item = At(items, i);
    rewardSlots[i].Refresh(item, i == last);
    // Every slot loses its callback first, so the last one does not keep an old one once the pool
    // is sold out.
    rewardSlots[i].onOtherSlotClick = {};
  }
  if (!Dive().IsPoolSoldOut(_curPool))
    rewardSlots[last].onOtherSlotClick = {this, &SummerTreasurePage::OnClickOtherSlot};
}

void SummerTreasurePage::RefreshTopRewards() {
  const auto items = Dive().GetRewards(_curPool);
  // Only the first reward with isTop 1 gets the single icon, which is hidden if there is none. All
  // those with isTop 2 go into the list below.
  const auto first = std::ranges::find(items, 1, &SummerWheelItemDisplay::isTop);
  topReward1Icon.SetActive(first != items.end());
  if (first != items.end()) topReward1Icon = first->item;
  ItemList second;
  for (const auto& item : items)
    if (item.isTop == 2) second.push_back(item.item);
  topReward2Root = second;
}

void SummerTreasurePage::SetBusy(bool isBusy) {
  // The flag is what Draw and DoReturn check; the buttons and the mask only keep the player from
  // pressing.
  _isSpinning = isBusy;
  drawOneBtn->SetInteractable(!isBusy);
  drawTenBtn->SetInteractable(!isBusy);
  clickBlockMask.SetActive(isBusy);
}

void SummerTreasurePage::Draw(int times) {
  if (!_isSpinning) Dive().SendDraw(_curPool, times);
}

// The first of ten decides where the light stops.
void SummerTreasurePage::OnDrawResult(const msg::SCSummerRecruit& reply) {
  // Stored before the check for an empty reply, so the manager gets it in either case.
  Dive().Keep(reply);
  if (reply.items.empty()) return;
  // A reward that is on no slot leaves the light at the last one, which stands for the rest: with
  // eight slots that is index 7.
  int stop = rewardSlots.Count() - 1;
  for (int i = 0; i < rewardSlots.Count(); ++i)
    if (rewardSlots[i].GetRewardId() == reply.items.front()->rewardId) stop = i;
  // A light still running from an earlier draw must end first, or two of them would switch the
  // same highlights.
  spin.Stop();
  if (!skipAnimToggle->On()) {
    spin = Run(HighlightAnimation(stop, reply));
    return;
  }
  Light(stop);
  ShowRewardPopup(reply);
}

void SummerTreasurePage::Light(int slot) {
  for (int i = 0; i < rewardSlots.Count(); ++i) rewardSlots[i].SetHighlight(i == slot);
}

// A few quick rounds, then slower and slower.
Routine SummerTreasurePage::HighlightAnimation(int stop, msg::SCSummerRecruit drawn) {
  constexpr int rounds = 3;
  constexpr float quick = 0.08f, slow = 0.35f;
  // If the light stops at slot 0, the slow part takes a whole turn; otherwise it would have no
  // steps at all. With stop 5 it lights slots 0 to 4, and the line after the loop lights 5.
  const int count = rewardSlots.Count(), approach = stop == 0 ? count : stop;
  SetBusy(true);
  // Three rounds of eight slots take 24 steps, about 1.9 seconds. They end on the last slot, so
  // the slow part goes on at slot 0 without a jump.
  for (int i = 0; i < rounds * count; ++i) {
    Light(i % count);
    co_await Seconds(quick);
  }
  for (int i = 0; i < approach; ++i) {
    Light(i % count);
    // The wait grows evenly: with stop 3 it is 0.08, 0.215 and 0.35 seconds. A single step has no
    // range to divide by and simply takes the slow wait.
    co_await Seconds(Lerp(quick, slow, approach > 1 ? static_cast<float>(i) / static_cast<float>(approach - 1) : 1));
  }
  Light(stop);
  co_await Seconds(0.5f);
  ShowRewardPopup(drawn);
}

void SummerTreasurePage::ShowRewardPopup(const msg::SCSummerRecruit& drawn) {
  // The pool is taken from the reply, since _curPool only tells which one is on show now.
  const Pool pool = drawn.poolType == static_cast<int>(Pool::Special) ? Pool::Special : Pool::Normal;
  ItemList rewards;
  // Results whose id the manager does not know for this pool are left out of the popup.
  for (const auto& result : drawn.items)
    if (const auto display = Dive().GetRewardDisplay(result->rewardId, pool)) rewards.push_back(display->item);
  // The page may be gone or closed by the time this runs, hence the handle and the check. The
  // refresh also switches off the highlight that the draw left on.
  ShowReceived(rewards, [page = Handle(this)] {
    if (!page || !page->IsOpen()) return;
    page->SetBusy(false);
    page->RefreshAll();
  });
}

void SummerTreasurePage::OnClickSwitchPool() { ShowPool(_curPool == Pool::Normal ? Pool::Special : Pool::Normal); }

void SummerTreasurePage::ShowPool(Pool pool) {
  _curPool = pool;
  RefreshAll();
}

void SummerTreasurePage::OnClickHistory() {
  Dive().SendGetRecord(_curPool);
  OpenPage("SummerTreasure/SummerTreasureHistoryPage", static_cast<int>(_curPool));
}

void SummerTreasurePage::OnClickProb() {
  Tell(msg::CSSummerRecruitProb{});
  OpenPage("SummerTreasure/SummerTreasureProbPage", static_cast<int>(_curPool));
}

void SummerTreasurePage::OnClickHelp() {
  OpenPage("ExplainPage", ExplainPageParam{.explainText = T("SummerTreasureHelp")});
}

void SummerTreasurePage::OnClickJumpOther() {
  constexpr int otherShore = 113;
  // A click does nothing if the table has no target under this id.
  if (const auto* target = TableGameModuleTargetBlo::GetTarget(otherShore)) OpenPage(std::string(target->args));
}

void SummerTreasurePage::OnClickOtherSlot() {
  OpenPage("SummerTreasure/SummerTreasureOtherRewardPopup", Dive().GetOtherPoolItems(_curPool));
}

void SummerTreasurePage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  // Closing in mid-spin also drops the popup, though OnDrawResult has already stored the reply.
  // Only the flag is reset here; the next DoOpen frees the buttons and the mask.
  spin.Stop();
  _isSpinning = false;
}

// --- chances

void SummerTreasureProbItem::Refresh(const SummerWheelItemDisplay& display, int remain, bool isSoldOut) {
  itemIcon = display.item;
  itemNameText = NameOf(display.item);
  remainText = LeftOf(remain);
  soldOutFlag.SetActive(isSoldOut);
}

void SummerTreasureProbRarityGroup::Setup(const msg::SummerRarityProb& rarity, Pool pool) {
  // Each known reward is paired with the server's entry for it; ids without a display are dropped,
  // so a group can list fewer rewards than the reply holds.
  std::vector<std::pair<SummerWheelItemDisplay, msg::SummerProbItem>> known;
  for (const auto& each : rarity.items)
    if (auto display = Dive().GetRewardDisplay(each->rewardId, pool)) known.emplace_back(std::move(*display), *each);
  rarityNameText = SummerTreasureManager::NameOfRarity(rarity.rarityId);
  // The rate is a fraction: 0.125 becomes "12.50%".
  totalRateText = fmt::format("{:.2f}%", double{rarity.rate} * 100);
  item.Show(known, [](SummerTreasureProbItem& cell, const auto& each) {
    // The count and the sold-out mark come from the reply about chances, not from the display's
    // own numbers.
    cell.Refresh(each.first, each.second.remain, each.second.soldOut == 1);
  });
  // Groups open again at every Setup, so one the player has folded does not stay so after a new
  // reply or a change of tab.
  SetExpanded(true);
}

void SummerTreasureProbRarityGroup::SetExpanded(bool on) {
  isExpanded = on;
  itemRoot.SetActive(on);
  expandArrow.SetActive(!on);
  collapseArrow.SetActive(on);
}

// DoOpen only listens, so whoever opens the page has to send the request, as OnClickProb does.
void SummerTreasureProbPage::Sample() { Tell(msg::CSSummerRecruitProb{}); }

void SummerTreasureProbPage::DoOpen() {
  QXPage::DoOpen();
  On([this](const msg::SCSummerRecruitProb& told) {
    Dive().CachedProb = told;
    BuildContent();
  });
  SwitchTab(Params().GetOr(1) == static_cast<int>(Pool::Special) ? Pool::Special : Pool::Normal);
}

void SummerTreasureProbPage::SwitchTab(Pool pool) {
  _poolType = pool;
  // The tab on show cannot be pressed again.
  normalTab->SetInteractable(pool != Pool::Normal);
  specialTab->SetInteractable(pool != Pool::Special);
  titleText = pool == Pool::Normal ? "Shallow Dive" : "Deep Dive";
  BuildContent();
}

void SummerTreasureProbPage::BuildContent() {
  // One reply carries the rarities of both pools, so changing the tab only filters them anew and
  // needs no request. Without a reply the list stays empty.
  std::vector<msg::Ref<msg::SummerRarityProb>> ofPool;
  if (Dive().CachedProb)
    for (const auto& each : Dive().CachedProb->rarities)
      if (each->poolType == static_cast<int>(_poolType)) ofPool.push_back(each);
  rarity.Show(ofPool,
              [this](SummerTreasureProbRarityGroup& group, const auto& each) { group.Setup(*each, _poolType); });
}

void SummerTreasureProbPage::OnClickShowRemain() {
  OpenPage("SummerTreasure/SummerTreasureOtherRewardPopup", Dive().GetOtherPoolItems(_poolType));
}

SummerTreasureOtherRewardPopup::Parameter SummerTreasureOtherRewardPopup::Sample() {
  return {{.rewardId = 1, .item = sample::Item(214011, 2), .maxTimes = 5, .drawnTimes = 1}};
}

void SummerTreasureOtherRewardPopup::DoOpen() {
  QXPage::DoOpen();
  // The list is the one handed over at opening, so its counts do not follow later draws.
  item.Show(Params().GetOr(Parameter()), [](SummerTreasureProbItem& cell, const SummerWheelItemDisplay& display) {
    cell.Refresh(display, display.Remain(), display.IsSoldOut());
  });
}

// --- history

void SummerTreasureHistoryPage::Sample() {
  // A few draws come first so that the history has something to show.
  Ask(msg::CSSummerRecruit{.poolType = 1, .times = 3});
  Dive().SendGetRecord(Pool::Normal);
}

void SummerTreasureHistoryPage::DoOpen() {
  QXPage::DoOpen();
  _poolType = Params().GetOr(1) == static_cast<int>(Pool::Special) ? Pool::Special : Pool::Normal;
  On([this](const msg::SCSummerRecruitRecord& told) {
    Dive().history = told;
    // A reply is always stored, but the list is redrawn only if it belongs to this page's pool;
    // the ids would otherwise be looked up among the wrong rewards.
    if (Dive().HistoryPoolType == _poolType) RefreshList();
  });
  RefreshList();
}

void SummerTreasureHistoryPage::RefreshList() {
  const auto& history = Dive().history;
  emptyTip.SetActive(history.records.empty());
  // The total is the server's number, not the count of the rows shown.
  totalTimesText = history.records.empty() ? "" : fmt::format("Total Draws: {}", int{history.totalTimes});
  content.Show(history.records,
               [this](SummerTreasureHistoryItem& row, const auto& record) { row.Refresh(*record, _poolType); });
}

void SummerTreasureHistoryItem::Refresh(const msg::SummerRecruitRecordItem& record, Pool pool) {
  timeText = ServerTimerTool::Java2CSTimeLocale(record.drawTime).Text("yyyy/MM/dd HH:mm:ss");
  // A record has only the reward's id; its rarity, icon and name are looked up in the pool it was
  // drawn from.
  const auto display = Dive().GetRewardDisplay(record.rewardId, pool);
  rarityText = display ? display->rarityName : "";
  itemIcon.SetActive(display.has_value());
  if (!display) return;
  itemIcon = display->item;
  itemNameText = NameOf(display->item);
}
