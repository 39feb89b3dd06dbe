/*
 * Repeats a reforge request for one piece until a target, a shortage, the limit, a lucky state,
 * the player or a failed request ends it. DoOpen takes the plan and starts the loop, which keeps
 * the latest replies in cacheInfo and cacheLuckyInfo. Every ending leads to DoClose, which lowers
 * the shared isAuto flag and then hands the last results to the forge.
 */
#include "features/equipment/auto_reforge/AutoRepairPage.h"

#include "data/common/Properties.h"
#include "data/items/ItemAmounts.h"
#include "data/player/PlayerRoleData.h"
#include "features/equipment/auto_reforge/AutoRepairManager.h"
#include "features/equipment/auto_reforge/WeaponAutoRepairCondition.h"
#include "features/equipment/Events.h"
#include "framework/switches/SwitchManager.h"

static PageClass<AutoRepairPage> autoRepairPageEntry{"ShipSkill/ShipSKillAutoRefinePausePage",
                                                     {.type = PageType::Cover, .saveToHistory = false}};

AutoRepairPlan AutoRepairPage::Sample() {
  const auto piece = WeaponAutoRepairCondition::Sample();
  return {.uid = piece.equitmentUid,
          .selectProps = {{msg::HeroPropEnum::dodge, 1000}},
          .maxRepairNum = 500,
          .costs = CommonMethod::ParseItemBase("1001,211003,2")};
}

void AutoRepairPage::DoOpen() {
  QXPage::DoOpen();
  if (!Params().Is<AutoRepairPlan>()) return Close();
  plan = Param<AutoRepairPlan>();
  curRepairNum = 0;
  // Replies of an earlier run must go, or DoClose would hand them over again if this run ends
  // before its first reply.
  cacheInfo = nullptr;
  cacheLuckyInfo = nullptr;
  const auto piece = Role().GetEquipByGuid(plan.uid, true);
  isUR = piece && piece->isUREquip == 1;
  AutoRepairManager::Instance().isAuto = true;
  Run(StepTitle());
  Run(StartAutoRepair());
}

Routine AutoRepairPage::StepTitle() {
  for (size_t dots = 0;; dots = (dots + 1) % 4) {
    Title = "Auto-Reforging" + std::string(dots, '.');
    co_await Seconds(0.5f);
  }
}

Routine AutoRepairPage::StartAutoRepair() {
  using enum AutoRepairStopType;
  RefreshPanel();
  // Asked before the first request too, so a plan that cannot be paid for sends nothing.
  auto reason = WhatThePanelSays();
  while (reason == none) {
    const auto result = co_await Ask(
        msg::CSReIdentifyEquip{.equipmentGuid = plan.uid, .lockRandPropIndex = {-1}, .lockRarePropIndex = {-1}});
    if (!result || !result->equipNew) co_return Close();  // refused or lost: the forge still gets the one before
    cacheInfo = result;
    reason = WhatItFound();
    // The lucky state is asked for only while the target is not met, so a met target is the reason
    // that gets told.
    if (reason == none && SwitchManager::Instance().GetSwitchStates("ReIdentifyOverload")) {
      cacheLuckyInfo = co_await Ask(msg::CSGetEquipOverHaul{});
      if (cacheLuckyInfo && cacheLuckyInfo->overHaulState == 1) reason = onLucky;
    }
    SaveEquipData();
    // Counted before the limit is checked: with maxRepairNum 3, the third result makes it 3 and
    // the loop ends after exactly three reforges.
    ++curRepairNum;
    RefreshPanel();
    if (reason == none) reason = WhatThePanelSays();
    if (reason == none) co_await Seconds(1);
  }
  StopAutoRepair(reason);
}

void AutoRepairPage::RefreshPanel() {
  repairNum = fmt::format("{}/{}", curRepairNum, plan.maxRepairNum);
  costs->RefreshUI(&plan.costs, true);
}

AutoRepairStopType AutoRepairPage::WhatThePanelSays() const {
  using enum AutoRepairStopType;
  const auto isShort = [](const auto& cost) { return CommonMethod::GetItemNumByItemBase(*cost) < cost->num; };
  // A shortage comes before the limit, so it is what the player reads when both hold.
  if (std::ranges::any_of(plan.costs, isShort)) return itemNotEnough;
  return curRepairNum >= plan.maxRepairNum ? toMaxNum : none;
}

AutoRepairStopType AutoRepairPage::WhatItFound() {
  return !isUR && CheckTarget() ? AutoRepairStopType::getTarget : AutoRepairStopType::none;
}

// Shares of a hundred are chosen as such, and come as fractions.
bool AutoRepairPage::CheckTarget() const {
  const auto& piece = cacheInfo->equipNew->equip;
  if (!piece) return false;
  PropValues rolled = piece->randProps;
  std::ranges::copy(piece->rareProps, std::back_inserter(rolled));
  // Every target needs a roll of its property, random or rare, that lies above it. For a
  // percentage target of 25, a roll of 0.25 becomes 25 and fails, while 0.26 passes. With no
  // targets this is true at once, which is why the condition page insists on one for a piece that
  // is not UR.
  return std::ranges::all_of(plan.selectProps, [&](const auto& target) {
    const auto& [property, least] = target;
    const double unit = CommonMethod::GetPropIsPercent(property) ? 100 : 1;
    return std::ranges::any_of(
        rolled, [&](const auto& prop) { return prop->propId == property && prop->propValue * unit > least; });
  });
}

void AutoRepairPage::SaveEquipData() {
  // Other pieces keep their old properties here; their last result waits in cacheInfo until the
  // page closes.
  if (!isUR) return;
  if (const auto piece = Role().GetEquipByGuid(plan.uid, true)) piece->RefreshEquipData(cacheInfo->equipNew);
  Tell(msg::CSReIdentifyConfirm{.equipmentGuid = plan.uid});
}

void AutoRepairPage::StopAutoRepair(AutoRepairStopType reason) {
  // Indexed by AutoRepairStopType, so both must keep the same order. The first entry belongs to
  // none, with which no run is stopped.
  static constexpr const char* tips[] = {"",
                                         "AutoRepairItemNotEnnough",
                                         "AutoRepairGetTarget",
                                         "AutoRepairPlayStop",
                                         "AutoRepairToMaxNum",
                                         "AutoRepairEnterLucky"};
  Tip(T(tips[std::to_underlying(reason)]));
  Close();
}

void AutoRepairPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  StopAll();
  auto& forge = AutoRepairManager::Instance();
  // Only the first close of a run gets past this. A page that was opened without a plan never
  // raised the flag and stops here as well. It is lowered before the handlers run, so they find
  // the run over.
  if (!std::exchange(forge.isAuto, false)) return;
  // A UR piece has taken each result already, so the forge needs only the signal; for others it
  // gets the last reply as if it had just come.
  if (isUR) {
    EventManager::TriggerEvent(CommonEvent::On_Equip_ReIdentity_Confirm);
  } else if (cacheInfo) {
    forge.Trigger(*cacheInfo);
  }
  if (cacheLuckyInfo) forge.Trigger(*cacheLuckyInfo);
  forge.ClearAllCallBack();
}
