/*
 * Opens the closed holes of a piece one after another. SetItem finds the next hole and shows its
 * price, or hands over to the gem tab when there is none. Punch pays, plays the hammer, asks the
 * server and comes back to SetItem for the hole after that.
 */
#include "features/equipment/refine/holes/PunchTab.h"

#include "features/equipment/refine/RefinePage.h"
#include "framework/switches/SwitchManager.h"
#include "queries/TableEquipmentBlo.h"

static Class<PunchTab> punchTabEntry{"PunchTab"};

void PunchTab::InitTab(int64_t value) {
  RefineTabTemplete::InitTab(value);
  data = Piece();
  if (data) {
    SetItem();
  } else {
    BackList();
  }
}

void PunchTab::Refresh() {
  data = Piece();
  SetItem();
}

// Where all holes are there, they wait for gems.
void PunchTab::SetItem() {
  curPunchHolePos = ForgePiece::GetNextHoleNum(*data);
  if (curPunchHolePos < 0) return page->OnTabClick(RefineTabType::Gem);
  page->Header().SetSelectHoleIndex(curPunchHolePos);
  // Positions count from 0 and are shown from 1.
  posLabel = T("gemPosNum", curPunchHolePos + 1);
  const auto* row = TableEquipmentBlo::GetPunchByLevelAndPosAndQuality(data->useLevel, curPunchHolePos,
                                                                       static_cast<int>(data->quality));
  cost->Show(row ? CommonMethod::ParseItemBase(row->punchCost) : ItemList());
}

Routine PunchTab::Punch() {
  const auto& switches = SwitchManager::Instance();
  if (!switches.GetSwitchStates("EquipPunch")) {
    switches.CreateMessagePropTips("EquipPunch");
    co_return;
  }
  if (!co_await cost->Afford()) co_return;
  // Three seconds outlast the 2.7 of the hammer, after which the request goes out.
  page->HoldBack(3);
  page->ShowChuiZiEffect(true);
  co_await Seconds(2.7f);
  page->ShowChuiZiEffect(false);
  const auto reply = co_await Ask(msg::CSEquipmentPunch{.equipmentGuid = guid});
  const auto piece = reply ? page->UpdateOneEquip(reply->equipment) : nullptr;
  // A reply for a piece that is no longer the one on this tab changes nothing here.
  if (!piece || piece->equipUid != guid) co_return;
  page->HoldBack(1.2f);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_PunchSuccess);
  co_await Seconds(1);
  data = piece;
  page->Header().SetHoles(*data);
  page->Header().ShowOpened(curPunchHolePos);
  // Comes last, because it sets curPunchHolePos anew and ShowOpened needs the hole that was just
  // punched.
  SetItem();
}
