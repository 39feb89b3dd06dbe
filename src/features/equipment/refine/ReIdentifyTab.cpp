/*
 * Takes a reforge from the first question to the comparison of old and new. StartReIdentify asks,
 * checks the cost, plays the effect and sends the request; the reply comes in separately through
 * SCReIdentifyEquip, and Compare shows it. The guid is shared by all of this, and replies are held
 * against it because another piece may have come onto the tab meanwhile. The gauge is requested
 * when a piece is shown and after each compared result, and its state decides whether a reforge
 * needs one more confirmation and whether an automatic one may start.
 */
#include "features/equipment/refine/ReIdentifyTab.h"

#include "common/PageShortcuts.h"
#include "data/items/ItemLooks.h"
#include "data/player/PlayerData.h"
#include "features/equipment/auto_reforge/AutoRepairManager.h"
#include "features/equipment/auto_reforge/WeaponAutoRepairCondition.h"
#include "features/equipment/compare/EquipComparePageParam.h"
#include "features/equipment/Events.h"
#include "features/equipment/refine/melting/RefineMeltingEffectControl.h"
#include "features/equipment/refine/RefinePage.h"
#include "framework/switches/ModuleEnterUtility.h"
#include "framework/switches/SwitchManager.h"
#include "tables/TableConfig.h"
#include "tables/TableEquipment.h"
#include "ui/boxes/ConfirmOnce.h"
#include "ui/pages/PageHelpers.h"
#include "ui/shared_pages/ExplainType.h"
#include "ui/widgets/Spawn.h"

static Class<ReIdentifyTab> reIdentifyTabEntry{"ReIdentifyTab"};

void ReIdentifyTab::OnEnable() {
  On(CommonEvent::On_Equip_ReIdentity_Trigger, &ReIdentifyTab::OnClickReforge);
  On(CommonEvent::On_Equip_ReIdentity_Confirm, &ReIdentifyTab::OnConfirm);
  On(&ReIdentifyTab::SCReIdentifyEquip);
}

void ReIdentifyTab::InitTab(int64_t value) {
  guid = value;
  data = Piece();
  const auto* row = data ? data->dictData : nullptr;
  // Either of the two columns is enough. Without a piece or its row the player goes back to the
  // list before anything of the tab is set up.
  if (!row || (row->isCanreIdentify < 1 && row->isNewReIdentify < 1)) return BackList();
  RefineTabTemplete::InitTab(value);
  page->SetMoneyShow(true, false, true, false);
  cost->Show(CommonMethod::ParseItemBase(row->reIdentifyCost));
  ShowPiece();
  const bool hasGauge = SwitchManager::Instance().GetSwitchStates("ReIdentifyOverload");
  overHaulRoot.SetActive(hasGauge);
  if (hasGauge) Run(RequestOverHaul());
}

void ReIdentifyTab::Refresh() {
  data = Piece();
  cost->Refresh();
  ShowPiece();
}

void ReIdentifyTab::ShowPiece() {
  // The card is spawned once and then reused for other pieces. If spawning fails, the next call
  // tries again.
  if (!card) card = Spawn<EquipInfo>("restobundle/Pages/" + UIPageNameTools::GetEquipInfoPage(), *equipInfo);
  if (!card) return;
  card->node.GetOrAdd<Rect>().Stretch();
  card->HideMask();
  card->SetEquipInfo(data, EquipPageOpenType::NoBtn);
}

Routine ReIdentifyTab::StartReIdentify() {
  struct Silenced {
    bool reforge = false, overHaul = false;  // until the client ends
  };
  // Copied before the first co_await, since guid can change while a question is open. The request
  // then still names the piece that was asked about.
  const int64_t asked = guid;
  const ItemList price = cost->Price();
  // An empty price has no first entry to read, so it needs a text of its own.
  const std::string text = price.empty()
                               ? T("reIdentityTipsFree", data->dictData->name)
                               : T("reIdentityTips", price[0]->num,
                                   CommonMethod::GetCommonName(price[0]->id, price[0]->type), data->dictData->name);
  if (!co_await ConfirmOnce(The<Silenced>().reforge, T("Tip"), text)) co_return;
  if (!co_await cost->Afford()) co_return;
  if (isOverHaulOpen &&
      !co_await ConfirmOnce(The<Silenced>().overHaul, T("Tip"),
                            T("ReIdentifyOverloadConfirm", TableConfig::OverloadReIdentifyCost / 100)))
    co_return;
  // The mask stays for 3 seconds and the request leaves after 2.2, so the page is still held when
  // it goes out.
  page->HoldBack(3);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_RefineMelting, nullptr,
                                       [id = data->equipId](Node& effect) {
                                         if (auto* furnace = effect.GetBelow<RefineMeltingEffectControl>(true))
                                           furnace->SetEquips({id});
                                       });
  co_await Seconds(2.2f);
  Ask(msg::CSReIdentifyEquip{.equipmentGuid = asked});
}

// While a run reforges by itself only its last result counts.
void ReIdentifyTab::SCReIdentifyEquip(const msg::SCReIdentifyEquip& reply) {
  auto& run = AutoRepairManager::Instance();
  if (run.isAuto) {
    run.RegistCallBack({this, &ReIdentifyTab::CompareLast}, msg::SCReIdentifyEquip::Id);
  } else {
    Compare(reply);
  }
}

void ReIdentifyTab::CompareLast(const Message& message) {
  if (const auto* reply = message.As<msg::SCReIdentifyEquip>()) Compare(*reply);
}

void ReIdentifyTab::Compare(const msg::SCReIdentifyEquip& reply) {
  // Drops a reply that brings no new piece or belongs to a piece that has since been left.
  if (!reply.equipNew || reply.equipNew->itemGuid != guid) return;
  if (const auto piece = page->UpdateOneEquip(reply.equipOld)) data = piece;
  cost->Show(cost->Price());
  // The new properties go into an EquipData of their own. Only equipOld was written to the
  // player's piece, so the two can be shown side by side.
  Run(OfferChoice(std::make_shared<EquipData>(reply.equipNew, nullptr)));
  EventManager::TriggerEvent(CommonEvent::On_Equip_ReIdentity);
  if (overHaulRoot->Active()) Run(RequestOverHaul());
}

// As soon as the forge is seen: a run also ends where a fight or another page comes.
Routine ReIdentifyTab::OfferChoice(std::shared_ptr<EquipData> reforged) {
  OpenPage("EquipReIdentityComparePage",
           EquipComparePageParam{.leftData = data, .rightData = reforged, .type = CompareType::ReIdentity});
  co_return;
}

Routine ReIdentifyTab::PlayApplied() {
  page->HoldBack(2);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_ReIdentity_RealApply, effectRoot);
  // Reads the piece again, so the card shows the applied properties while the effect is still
  // playing.
  InitTab(guid);
  co_return;
}

Routine ReIdentifyTab::RequestOverHaul() {
  const int64_t asked = guid;
  // Each of the two requests may fail by itself; what it would have changed then stays as it was.
  if (const auto gauge = co_await Ask(msg::CSGetEquipOverHaul{}))
    UpdateOverHaulData(gauge->overHaulState == 1, gauge->overHaulValue);
  const auto times = co_await Ask(msg::CSGetEquipOverHaulReIdentify{.equipmentGuid = asked});
  if (times && times->equipmentGuid == guid) recastTimes = T("Forge_OverHaulTimes", int{times->overHaulReIdentifyNum});
}

void ReIdentifyTab::UpdateOverHaulData(bool isOpen, int value) {
  isOverHaulOpen = isOpen;
  overHaulOpeningObj.SetActive(isOpen);
  // The value counts in hundredths of a percent: 4250 gives 42.5 in the text and 0.425 on the
  // slider, and from 10000 on the slider is full.
  overHaulValueText = T("SuperSoulOverHaulVelue", value / 100.0);
  overHaulSlider = std::clamp(static_cast<float>(value) / 10000, 0.f, 1.f);
}

void ReIdentifyTab::OnClickOverHaulTipsBtn() { CommonMethod::OpenExplainPage(ExplainType::ReIdentifyOverHaulTips); }
void ReIdentifyTab::OpenEntrustDesc() { CommonMethod::OpenExplainPage(ExplainType::ReIdentify); }

Routine ReIdentifyTab::AutoRepair() {
  // The card is checked first, so a player without it gets that question even while the gauge is
  // open.
  if (!Me().isActiveMonthCard) {
    const bool wantsCard =
        co_await Confirm({.title = T("Tip"), .content = T("AutoRepairMonthCard"), .boxType = BoxType::TwoButtom});
    if (wantsCard) ModuleEnterUtility::EnterModule(TableConfig::ShipAutoSkip, true);
  } else if (isOverHaulOpen) {
    Tip(T("AutoRepairSuperState"));
  } else {
    OpenPage("UIFormationPage/UIEquipAutoRecoinPage", WeaponAutoData{guid, data->equipId});
  }
}
