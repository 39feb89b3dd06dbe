/*
 * Shows what the next level of a piece brings, costs and how likely it is, and runs the attempts.
 * InitTab loads the piece and requests the price; the buttons and the quick page lead to Begin,
 * which starts Refine as a coroutine. Each round pays, plays the strike, asks the server and lets
 * Receive store the piece, price and rate that the next round works with. While isBusy bars a
 * second series, isCancelled and skipAnim are polled by the running one.
 */
#include "features/equipment/refine/refining/RefineTab.h"

#include "base/Cells.h"
#include "common/PageShortcuts.h"
#include "data/player/StaticData.h"
#include "features/equipment/Events.h"
#include "features/equipment/refine/RefinePage.h"
#include "features/equipment/refine/refining/RefineDrawPage.h"
#include "features/equipment/refine/refining/RefineQuickRefinePage.h"
#include "features/equipment/refine/refining/RefineUpRatePage.h"
#include "features/guide/QxGuideFlagManager.h"
#include "queries/TableEquipRefineBlo.h"
#include "tables/TableConfig.h"
#include "ui/boxes/ConfirmOnce.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/OpenPageFor.h"
#include "ui/shared_pages/ExplainType.h"
#include "ui/tweens/UGUITweens.h"

static Class<RefineTab> refineTabEntry{"RefineTab"};

namespace {
bool IsHighest(const EquipData& piece) { return piece.refineLevel >= piece.GetMaxRefineLevel(); }

// What a level adds to the properties that the piece has by itself.
std::vector<std::tuple<int, double>> BonusOf(const EquipData& piece, int level) {
  const auto* row = TableEquipRefineBlo::GetByPosAndRefineLevel(piece.equipType, level);
  return row ? Cells<int, double>(row->addProp) : std::vector<std::tuple<int, double>>();
}

// The piece's properties already hold the bonus of its level; the next one's takes its place.
std::vector<RefinedProp> GainsOf(const EquipData& piece) {
  const auto now = BonusOf(piece, piece.refineLevel);
  std::vector<RefinedProp> gains;
  // At the highest level the same level is read again, so whole-number bonuses leave the value
  // before and after equal.
  for (const auto& [id, next] : BonusOf(piece, IsHighest(piece) ? piece.refineLevel : piece.refineLevel + 1)) {
    const auto prop = Find(piece.mainProps, &msg::PropValue::propId, id);
    if (!prop) Log::Error("Not Found Equip Base Value:{}", id);
    // A property missing from the piece is logged and counts from 0, but still gets its row.
    const int base = prop ? ToInt(prop->propValue) : 0;
    const auto same = std::ranges::find(now, id, [](const auto& entry) { return std::get<0>(entry); });
    const int current = same == now.end() ? 0 : ToInt(std::get<1>(*same));
    // With a value of 120 that includes a bonus of 20, and a next bonus of 35, the result is 35 +
    // 120 - 20 = 135.
    gains.push_back({id, base, ToInt(next + base - current)});
  }
  return gains;
}

void TellHighest() { GlobalLazyMessageManager::Instance().CreateGlobalPopTip("Refine_MaxLevel"); }
}

void RefineTab::OnCreate() { quickBtnText = T("refineFive"); }

// The OK button of RefineUpRatePage arrives here as an event with the chosen items and their
// summed bonus.
void RefineTab::OnEnable() { On(CommonEvent::ON_SELECT_UP_REFINE_RATE_ITEMS, &RefineTab::UseAddRateItems); }

void RefineTab::InitTab(int64_t value) {
  RefineTabTemplete::InitTab(value);
  rateRose.SetActive(false);
  EndSeries();
  equipData = Piece();
  if (!equipData) return BackList();
  UseAddRateItems({}, 0);
  SetData();
  // Clears the price and rate of the previous piece until the server answers. It also runs the
  // automatic choice, so it has to precede RequestCost, which sends useAddList along.
  SetCost({}, 0);
  if (!IsHighest(*equipData)) Run(RequestCost());
}

void RefineTab::Refresh() {
  equipData = Piece();
  SetData();
  cost->Refresh();
  const bool isThere = std::ranges::all_of(
      useAddList, [](const auto& help) { return Root().GetItemCountById(help->id, help->type) >= help->num; });
  // A choice made by hand survives as long as the bag still covers every entry. If 3 were chosen
  // and 2 are left, the list is rebuilt, which with the toggle off means emptied.
  if (autoToggle->On() || !isThere) AutoSelectUpRefineItem();
}

void RefineTab::SetData() {
  const bool isHighest = IsHighest(*equipData);
  shown = GainsOf(*equipData);
  levelBefore = T("numberLv", equipData->refineLevel);
  levelAfter = T("numberLv", equipData->refineLevel + 1);
  levelAfter.SetActive(!isHighest);
  arrow.SetActive(!isHighest);
  normalContent.SetActive(!isHighest);
  maxContent.SetActive(isHighest);
  cardsBtn.SetActive(equipData->refineFailCount > 0 || !equipData->refineCardIds.empty());
  props.Show(shown, [](EquipRefinePropItem& row, const RefinedProp& prop) { row.RefreshUI(prop); });
}

Routine RefineTab::RequestCost() {
  const int64_t asked = guid;
  const auto reply = co_await Ask(msg::CSEquipmentPreRefine{.equipmentGuid = asked, .refineAddItem = useAddList});
  // The player may have moved to another piece during the wait; a reply for the earlier one is
  // dropped.
  if (reply && asked == guid) SetCost(reply->nextCost, reply->succRate);
}

void RefineTab::SetCost(const ItemList& price, int rate) {
  successVale = rate;
  cost->Show(price);
  // This also redraws the success rate, by way of UseAddRateItems and ShowRate, so successVale has
  // to be set before it.
  AutoSelectUpRefineItem();
}

// Failures make the next attempt likelier, up to a number of them.
static double FailureBonusOf(const EquipData& piece) {
  return TableEquipRefineBlo::GetRefineFailedExtraAddValue(piece.equipType, piece.refineLevel, piece.refineFailCount);
}

void RefineTab::ShowRate() {
  // The failure bonus is part of the main figure, while the items' share stands apart: 40 from the
  // server, 6 from failures and 10 from items show as 46% and +10%.
  sucess = text::Of(FailureBonusOf(*equipData) + successVale) + "%";
  extraAddText = extraAdd != 0 ? fmt::format("+{}%", text::Of(extraAdd)) : "";
}

Routine RefineTab::ShowRateRose() {
  const double counted = TableEquipRefineBlo::GetRefineFailedLimitNum(equipData->equipType, equipData->refineLevel);
  // Nothing rises when failures give no bonus or helping items are in play. With a limit of 5, the
  // fifth failure still shows the rise and the sixth does not.
  if (FailureBonusOf(*equipData) <= 0 || equipData->refineFailCount > counted || extraAdd > 0) co_return;
  Tweener::Begin<UGUITweenScale>(sucess->node, Vec3::one * 1.4f, Vec3::one, 0.4f, 0, EaseMethod::EaseOut,
                                 Tweener::Style::Once);
  rateRose.SetActive(true);
  co_await Seconds(1);
  rateRose.SetActive(false);
}

void RefineTab::Begin(Series series) {
  if (isBusy || !equipData) return;
  if (IsHighest(*equipData)) return TellHighest();
  Run(Refine(series));
}

Routine RefineTab::Refine(Series series) {
  auto& choices = Root().choices;
  // Held by the coroutine itself, so it is released on each way out, including the early co_return
  // below.
  const RefinePage::Lock lock(*page);
  isBusy = true;
  // In a quick series the quick button stays usable because it serves as the cancel button; a
  // single attempt cannot be stopped.
  SetFree(false, series.isQuick);
  const bool usesHelp = autoToggle->On() && equipData->refineLevel >= TableConfig::minUpRateRefineLevel;
  // Asked once per series and before anything is paid. A refusal ends the whole series rather than
  // going on without help.
  if (usesHelp && !co_await ConfirmOnce(choices.isMarkedAutoUpRefineRateTips, T("Tip"), T("refineAutoAddTips"),
                                        "NoMoreTipsToday", Tick::CountsWithYes)) {
    EndSeries();
    co_return;
  }
  // Copies the gains as they stand before the first attempt, which keeps the starting values for
  // the summary.
  EquipRefinePageParam summary{.props = shown, .levelFrom = equipData->refineLevel};
  bool hasResult = false;
  for (int attempt = 1; attempt <= series.times && !isCancelled; ++attempt) {
    // A level can also drop on failure, so a goal may take more attempts than the levels in
    // between. It is checked ahead of paying.
    if (series.toLevel != 0 && equipData->refineLevel >= series.toLevel) break;
    if (IsHighest(*equipData)) {
      TellHighest();
      break;
    }
    const bool isBought = cost->IsShort();  // then the player has agreed to this attempt alone
    if (!co_await cost->Afford()) break;
    if (series.isQuick) ShowProgress(series, attempt);
    co_await Strike(series);
    // Cancelling during the strike ends the series here, before the request is sent.
    if (isCancelled) break;
    // Copied before the request because Receive replaces both the price and the helping items, and
    // the summary needs what this attempt used.
    const ItemList price = cost->Price(), helps = useAddList;
    const auto reply = co_await Ask(msg::CSEquipmentRefine{.equipmentGuid = guid, .refineAddItem = helps});
    // A missing answer stops the series, but the attempts already counted still reach the summary.
    if (!reply || !reply->equipment) break;
    hasResult = true;
    std::ranges::copy(price, std::back_inserter(summary.costList));
    std::ranges::copy(helps, std::back_inserter(summary.addList));
    Receive(*reply);
    if (isBought) break;
  }
  EndSeries();
  if (!series.isQuick || !hasResult) co_return;
  summary.levelTo = equipData->refineLevel;
  for (RefinedProp& prop : summary.props) {
    const auto* now = Find(shown, &RefinedProp::type, prop.type);
    // After the last update, from in shown is the value reached: a property that began at 100 and
    // now stands at 130 is reported as 100 to 130. One no longer listed is reported as unchanged.
    prop.to = now ? now->from : prop.from;
  }
  OpenPage<EquipRefinePage>(summary);
}

void RefineTab::ShowProgress(const Series& series, int attempt) {
  // Created on the first attempt and kept for the rest of the series; HideAutoRefine resets the
  // handle so that a later series makes its own.
  if (!autoRefine)
    autoRefine = UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_AuotRefine_Text, page->Header().Anvil());
  skipBtn.SetActive(!skipAnim);
  quickBtnText = T("EquipRefineCancel");
  refineTimeText.SetActive(true);
  refineTimeText = series.toLevel != 0 ? fmt::format("{}/{}{}", equipData->refineLevel, series.toLevel, T("level"))
                                       : fmt::format("{}/{}{}", attempt, series.times, T("CatchTime"));
}

Routine RefineTab::Strike(const Series& series) {
  if (skipAnim) co_return;
  if (series.isQuick) {
    page->ShowChuiZiEffectShort(true);
  } else {
    page->ShowChuiZiEffect(true);
  }
  // Waits frame by frame instead of in one piece, so a cancel or a skip takes effect on the next
  // frame.
  for (float left = series.isQuick ? 1.6f : 2.9f; left > 0 && !isCancelled && !skipAnim; left -= TheClock().delta)
    co_await NextFrame{};
  page->ShowChuiZiEffect(false);
  if (!isCancelled && !skipAnim) cost->Glow();
}

void RefineTab::Receive(const msg::SCEquipmentRefine& reply) {
  QxGuideFlagManager::Instance().SetFlagValue("PlayRefineEffectDone", true, false);
  // Read before the update so that a lost level can be recognised below.
  const int before = equipData->refineLevel;
  const auto piece = page->UpdateOneEquip(reply.equipment);
  // The page has stored the new piece by now; if the tab shows a different one, its display is
  // left alone.
  if (!piece || piece->equipUid != guid) return;
  equipData = piece;
  const bool isSuccess = reply.isSuccess == 1;
  // Items chosen by hand help one attempt only. In a series, later attempts get help only if the
  // toggle is on, when SetCost below chooses anew.
  UseAddRateItems({}, 0);
  SetData();
  ShowResult(isSuccess, piece->refineLevel < before);
  SetCost(reply.nextCost, reply.nextSuccRate);
  // Comes after SetCost, because ShowRateRose looks at the extraAdd chosen for the next attempt.
  if (!isSuccess) Run(ShowRateRose());
}

void RefineTab::ShowResult(bool isSuccess, bool isLevelDown) {
  if (skipAnim) return;
  using namespace UIEffectResId;
  UIEffectManager::PlayEffectImmediate(
      isSuccess ? EffectId_JingLian_ChengGong_XiuGai : EffectId_JingLian_ChengGong_ShiBai, effectRoot);
  if (isLevelDown) Run(ShowLevelDown());
}

Routine RefineTab::ShowLevelDown() {
  co_await Seconds(1);
  levelDown.SetActive(true);
  co_await Seconds(1.5f);
  levelDown.SetActive(false);
}

void RefineTab::SetFree(bool isFree, bool canStop) {
  refineBtn->SetInteractable(isFree);
  upRateBtn->SetInteractable(isFree);
  autoToggle->SetInteractable(isFree);
  quickBtn->SetInteractable(canStop);
}

void RefineTab::HideAutoRefine() {
  if (autoRefine) autoRefine->Clear();
  autoRefine = nullptr;
}

// Returns the flags, buttons and texts to rest. InitTab uses it too, so it must also work when no
// series has run.
void RefineTab::EndSeries() {
  HideAutoRefine();
  SetFree(true, true);
  isBusy = isCancelled = skipAnim = false;
  skipBtn.SetActive(false);
  refineTimeText.SetActive(false);
  levelDown.SetActive(false);
  quickBtnText = T("refineFive");
}

void RefineTab::OnClickQuickRefine() {
  if (isBusy) {
    // Only a request: Refine notices it at its next check. If the attempt has already been sent,
    // its result is still received and counted.
    isCancelled = true;
    return;
  }
  if (!equipData) return;
  if (IsHighest(*equipData)) return TellHighest();
  OpenPageFor<RefineQuickRefinePage>(*this,
                                     {.refineTab = this, .equipData = equipData, .autoSelect = autoToggle->On()});
}

void RefineTab::OnClickSkip() {
  // Lasts for the rest of the series, since only EndSeries clears it. Strike then returns at once
  // and ShowResult plays nothing.
  skipAnim = true;
  skipBtn.SetActive(false);
}

void RefineTab::OnDescClick() { CommonMethod::OpenExplainPage(ExplainType::Refine); }

// The list, its bonus and the displayed rate change together here. Setting one of the fields
// elsewhere would let the figure on screen differ from the items sent.
void RefineTab::UseAddRateItems(const ItemList& items, double rate) {
  useAddList = items;
  extraAdd = rate;
  if (equipData) ShowRate();
}

void RefineTab::OnClickUpRate() {
  if (isBusy || !equipData) return;
  const int least = TableConfig::minUpRateRefineLevel;
  if (equipData->refineLevel < least) return Tip(T("minRefineLevel", least));
  // Switching off empties the automatic selection, so the page then opens with no items in use.
  if (autoToggle->On()) SetAutoUpRefineRate(false);  // what the player chose by hand stays
  OpenPageFor<RefineUpRatePage>(
      *this, {.orginalRate = successVale, .refineLevel = equipData->refineLevel, .useList = useAddList});
}

void RefineTab::OnClickCards() {
  // With failures on record a new draw is opened; otherwise the page only shows the cards the
  // piece has.
  if (!isBusy) OpenPage<RefineDrawPage>({.equipGuid = guid, .type = equipData->refineFailCount > 0 ? 1 : 0});
}

void RefineTab::SetAutoUpRefineRate(bool isOn) {
  autoToggle->SetQuiet(isOn);
  if (equipData) AutoSelectUpRefineItem();
}

void RefineTab::OnClickAutoUpRefineRate(bool isOn) {
  if (isOn) {
    Run(AskAutoUpRefineRate());
  } else {
    SetAutoUpRefineRate(false);
  }
}

Routine RefineTab::AskAutoUpRefineRate() {
  // A refusal passes false, which turns the toggle back off and clears the helping items.
  SetAutoUpRefineRate(co_await ConfirmOnce(Root().choices.isMarkedAutoUpToggle, T("EquipRefining"),
                                           T("EquipRefineWindowSuccess"), "EquipRefineWindowNo", Tick::CountsWithYes));
}

// As many of each as the level allows.
void RefineTab::AutoSelectUpRefineItem() {
  ItemList items;
  double rate = 0;
  const int level = equipData->refineLevel;
  if (autoToggle->On() && level >= TableConfig::minUpRateRefineLevel) {
    for (const auto* row : All(tableEquipRefineItemLimitDao, &TableEquipRefineItemLimit::refineLevel, level)) {
      const int64_t have = Root().GetItemCountById(row->itemId, msg::ItemBaseType::ITEM);
      // With a limit of 5 and 3 in the bag, 3 are taken; at an addRate of 2 they add 6. The
      // smaller number is found in 64 bits before narrowing, so a huge stock cannot overflow.
      const int count = static_cast<int>(std::min<int64_t>(have, row->LimitNum));
      if (count < 1) continue;
      items.push_back(msg::ItemBase{.id = row->itemId, .type = msg::ItemBaseType::ITEM, .num = count});
      rate += row->addRate * count;
    }
  }
  // Runs for an empty list as well, which is how switching off or too low a level removes earlier
  // items.
  UseAddRateItems(items, rate);
}
