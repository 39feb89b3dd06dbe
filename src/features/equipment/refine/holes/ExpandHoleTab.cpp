/*
 * Runs attempts to expand the holes of a piece, with one routine for a single try and for a loop.
 * The button and the event of the quick page both go through Begin, which checks the switch and
 * refuses a second run. Expand then pays, asks the server and shows the outcome, one attempt after
 * another, while the buttons only set flags that it reads between its steps. EndLoop puts flags
 * and labels back, both before a piece is shown and after a run.
 */
#include "features/equipment/refine/holes/ExpandHoleTab.h"

#include "features/equipment/Events.h"
#include "features/equipment/refine/holes/QuickExpandHolePage.h"
#include "features/equipment/refine/holes/QuickExpandHoleResultPage.h"
#include "features/equipment/refine/RefinePage.h"
#include "framework/switches/SwitchManager.h"
#include "tables/TableEquipmentHoleExpand.h"
#include "ui/pages/OpenPageFor.h"

static Class<ExpandHoleTab> expandHoleTabEntry{"ExpandHoleTab"};

namespace {
// What the next hole costs, and how likely it is.
struct NextHole {
  // Empty means that no further hole can be made; SetItem goes by this.
  std::string_view cost = {};
  int rate = 0;
};

NextHole NextHoleOf(const EquipData& piece) {
  const auto* row = Find(tableEquipmentHoleExpandDao.GetByOneIndex(piece.equipId),
                         &TableEquipmentHoleExpand::defaultHoleNum, piece.GetEquipmentDefaultHole());
  if (!row || std::cmp_greater_equal(piece.holes.size(), row->maxExtendHoleNum)) return {};
  // The case is the number of the hole to be made: a piece with 3 holes reads the cost and rate of
  // hole 4.
  switch (piece.holes.size() + 1) {
    case 4: return {row->expandHole4Cost, row->expandHole4Rate};
    case 5: return {row->expandHole5Cost, row->expandHole5Rate};
    case 6: return {row->expandHole6Cost, row->expandHole6Rate};
    default: return {};
  }
}

int HolesOf(const EquipData& piece) { return static_cast<int>(piece.holes.size()); }
}

void ExpandHoleTab::OnEnable() {
  On(CommonEvent::SMITHY_OPTIMIZTION_START_LOOP_EXPAND, &ExpandHoleTab::OnStartLoopExpand);
}

void ExpandHoleTab::InitTab(int64_t value) {
  RefineTabTemplete::InitTab(value);
  // Has to come before SetItem, which reads isBusy and may switch off the button that EndLoop
  // switches on.
  EndLoop();
  data = Piece();
  if (!data || !data->IsCanContinueExpandHole()) return BackList();
  SetItem();
}

void ExpandHoleTab::Refresh() {
  data = Piece();
  SetItem();
}

void ExpandHoleTab::SetItem() {
  const NextHole next = NextHoleOf(*data);
  const bool canGrow = !next.cost.empty();
  const int count = HolesOf(*data);
  posLabel = canGrow ? T("gemPosNum", count + 1) : T("None_Item");
  sucess = canGrow ? fmt::format("{}%", next.rate) : "";
  // The count of holes is also the index of the next place: with 4 holes the arrow stands at index
  // 4, the fifth.
  holes->Show(*data, canGrow ? count : -1);
  cost->Show(CommonMethod::ParseItemBase(next.cost));
  // A refresh can come in the middle of a run, and isBusy then keeps the button off.
  expandBtn->SetInteractable(canGrow && !isBusy);
}

void ExpandHoleTab::Begin(int attempts, int targetHoles) {
  const auto& switches = SwitchManager::Instance();
  if (!switches.GetSwitchStates("EquipPunch")) return switches.CreateMessagePropTips("EquipPunch");
  if (!isBusy && data) Run(Expand(attempts, targetHoles));
}

Routine ExpandHoleTab::Expand(int attempts, int targetHoles) {
  const RefinePage::Lock lock(*page);
  const bool isLoop = targetHoles > 0;
  QuickExpandResultPrama result{.oldHoleNum = HolesOf(*data)};
  isBusy = true;
  expandBtn->SetInteractable(false);
  if (isLoop) loopExpandText = T("LoopExpandCancel");
  skipBtn.SetActive(isLoop);
  // Failed tries count as well. With 10 attempts and a target of 5, a piece with 3 holes goes on
  // until it has 5 or ten replies have come, unless it is stopped or cannot be paid for.
  while (result.loopNum < attempts && !isStopped && data->IsCanContinueExpandHole()) {
    if (isLoop && HolesOf(*data) >= targetHoles) break;
    if (!co_await cost->Afford()) break;
    // Kept before the request, since a refresh during the wait may put another price into cost.
    const ItemList price = cost->Price();
    const auto reply = co_await Ask(msg::CSExpandHole{.equipmentGuid = guid});
    const auto piece = reply ? page->UpdateOneEquip(reply->equipment) : nullptr;
    // Without a reply, or with another piece in it, the attempt is not counted and the run ends.
    if (!piece || piece->equipUid != guid) break;
    ++result.loopNum;
    std::ranges::copy(price, std::back_inserter(result.totalCost));
    loopNumText.SetActive(isLoop);
    loopNumText = T("LoopExpandNumTips", result.loopNum, attempts);
    // Skipping leaves out the effects of later attempts; the requests still go out one by one.
    if (!isSkip) co_await PlayEffects(reply->IsSuccess >= 1);
    data = piece;
    SetItem();
  }
  EndLoop();
  if (isLoop && result.loopNum > 0) {
    result.newHoleNum = HolesOf(*data);
    result.equip = data;
    OpenPage<QuickExpandHoleResultPage>(result);
  }
  if (!data->IsCanContinueExpandHole()) BackList();
}

Routine ExpandHoleTab::PlayEffects(bool isSuccess) {
  using namespace UIEffectResId;
  UIEffectManager::PlayEffectImmediate(EffectId_ExpandHole_Fire, &holes->node);
  co_await Seconds(0.6f);
  UIEffectManager::PlayEffectImmediate(EffectId_ExpandHole_Material, &cost->node);
  co_await Seconds(1);
  UIEffectManager::PlayEffectImmediate(isSuccess ? EffectId_ExpandHole_Success : EffectId_ExpandHole_Failed,
                                       &holes->node);
  co_await Seconds(1);
}

void ExpandHoleTab::EndLoop() {
  isBusy = isStopped = isSkip = false;
  expandBtn->SetInteractable(true);
  skipBtn.SetActive(false);
  loopNumText.SetActive(false);
  loopExpandText = T("LoopExpandConfirm");
}

void ExpandHoleTab::OnClickQuickExpand() {
  if (isBusy) {
    // An attempt that is under way is finished first; the loop sees the flag before the next one.
    isStopped = true;
  } else if (data) {
    OpenPageFor<QuickExpandHolePage>(*this, {data});
  }
}

void ExpandHoleTab::OnSkipLoopExpand() {
  isSkip = true;
  skipBtn.SetActive(false);
}
