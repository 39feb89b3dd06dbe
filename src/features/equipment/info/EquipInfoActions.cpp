/*
 * Carries out what the player asks for with the card's buttons. EventClick hands each function to
 * a handler, and those that must wait for an answer run as coroutines: they check, put their
 * question, send the request, and act on the reply. Equipment replies go through Wears into the
 * hero's data, and On_EquipTabRefresh then tells other views. Most handlers end in CloseCurPanel,
 * which decides whether the card closes at all. The handlers share equipData, currentHero and
 * bagCell, which may change during a wait, so several keep local copies.
 */
#include "common/Purchase.h"
#include "data/items/BagData.h"
#include "data/items/BagExtraFunction.h"
#include "data/items/ItemAmounts.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "features/bag/BagLogic.h"
#include "features/bag/ItemTipsPage.h"
#include "features/equipment/Events.h"
#include "features/equipment/info/EquipInfo.h"
#include "features/equipment/refine/RefinePageParam.h"
#include "features/guide/QxGuideFlagManager.h"
#include "framework/storage/DataSave.h"
#include "framework/time/ServerTimerTool.h"
#include "tables/TableConfig.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/red_points/RedPointCheckMethod.h"

// The title is a text key and is translated here, while the content must come already translated.
static MessageBox EquipQuestion(std::string_view title, std::string content) {
  return {.title = T(title), .content = std::move(content), .boxType = BoxType::TwoButtom};
}

// The check for a missing piece stands here for all handlers, which use equipData without testing
// it again.
void EquipInfo::EventClick(EquipFunction function) {
  if (!equipData) return;
  switch (function) {
    case EquipFunction::None: return;
    case EquipFunction::Identify: return void(Run(Identify()));
    case EquipFunction::Equip: return void(Run(Equip()));
    case EquipFunction::UnEquip: return void(Run(UnEquip()));
    case EquipFunction::Refine: return Refine(false);
    case EquipFunction::ReIdentify: return Refine(true);
    case EquipFunction::Sell: return Shell();
    case EquipFunction::Recycle: return void(Run(Recycle()));
    case EquipFunction::Bind: return void(Run(Bind()));
    case EquipFunction::PutIn: return void(Run(PutIn()));
    case EquipFunction::PutOut: return void(Run(PutOut()));
    case EquipFunction::Regist: return void(Run(Regist()));
    case EquipFunction::Replace:
      EventManager::TriggerEvent(CommonEvent::EQUIP_PRESET_REFRESH_TAB, equipData->equipType);
      return CloseCurPanel();
    case EquipFunction::Remove: return Preset(-1);
    // A host's onConfirmed replaces the default altogether, so the host must then close the card
    // itself if it wants it gone.
    case EquipFunction::Confirm:
      if (onConfirmed) return onConfirmed();
      return param.openType == EquipPageOpenType::Prefab ? Dismiss() : CloseCurPanel();
  }
}

// As a page it closes; a card that was only shown for a moment goes.
void EquipInfo::Dismiss() {
  if (IsOpen()) return Close();
  if (param.openType == EquipPageOpenType::Prefab) Destroy(&node);
}

// The order matters: in the bag the card stays, even if closeHost is set. Elsewhere closeHost
// takes the place of closing, and a card that is not open as a page is left alone.
void EquipInfo::CloseCurPanel() {
  if (param.btnStyle == ItemBtnStyle::BagPageStyle) return;
  if (closeHost) return closeHost();
  if (IsOpen()) Close();
}

// Without a reply nothing changes. Otherwise equipData becomes a new object, which is also how
// PlayIdendityAni notices later that the card has moved on. Display has to come before the
// animation, because the animation hides and reveals the rows that Display has filled.
Routine EquipInfo::Identify() {
  const bool isInBag = param.btnStyle == ItemBtnStyle::BagPageStyle;
  const auto reply = co_await Ask(msg::CSIdentifyEquipment{.equipmentGuid = equipData->equipUid});
  if (!reply || !reply->equip) co_return;
  equipData = std::make_shared<EquipData>(reply->equip, nullptr);
  const int effect = isInBag ? UIEffectResId::EffectId_HeroEquip : UIEffectResId::EffectId_NormalEquip;
  UIEffectManager::PlayEffectImmediate(effect, &frame->node);
  EventManager::TriggerEvent(CommonEvent::On_EquipTabRefresh);
  Display();
  co_await PlayIdendityAni();
}

// Widened to 64 bits before multiplying. If inheritCostBase were 100, refine level 3 would cost 3
// * 100 + 50 = 350.
int64_t EquipInfo::GetInheritCost(int refineLevel) { return int64_t{refineLevel} * TableConfig::inheritCostBase + 50; }

// Before a better piece takes the place of a refined one, it may take over the refinement.
Routine EquipInfo::Equip() {
  const auto hero = currentHero;
  const auto piece = equipData;
  if (!hero) co_return;
  // The limit is the hero's level or minCheckEquipLevel, whichever is higher. With a hero of level
  // 10 and a minimum of 20, a piece of level 20 passes and one of 21 is refused.
  if (piece->equipLevel > std::max(hero->level, TableConfig::minCheckEquipLevel))
    co_return Tip(T("heroLevelLess", piece->equipLevel));
  const auto worn = hero->GetEquipByType(piece->dictData->equipPosition);
  // Offered when the worn piece is refined, of lower level, and the new one has no refinement to
  // lose. The question stands last in the condition, so it is put only if the rest holds.
  // Answering no skips the inheritance but still goes on to equip.
  if (worn && worn->equipLevel < piece->equipLevel && piece->refineLevel == 0 && worn->refineLevel >= 1 &&
      co_await Confirm(EquipQuestion("Tip", T("costInherit")))) {
    const int64_t cost = GetInheritCost(worn->refineLevel);
    const char* question = piece->IsBind ? "InheritSure" : "InheritSureAndBind";
    const std::string words =
        T(question, cost, worn->dictData ? worn->dictData->name : "", worn->refineLevel, piece->dictData->name);
    // From here on a no, a failed payment or a missing reply ends the whole routine, and the new
    // piece is not put on.
    if (!co_await Confirm(EquipQuestion("equipInherit", words))) co_return;
    if (!co_await Pay(msg::ItemBaseType::COIN1, cost)) co_return;
    const auto reply =
        co_await Ask(msg::CSEquipmentInherit{.equipmentGuidFrom = worn->equipUid, .equipmentGuidTo = piece->equipUid});
    if (!reply) co_return;
    Tip(T("InheritSucess"));
  }
  co_await AskEquip();
}

// What is worn is bound. The first time every piece is asked about, later only those of heroes' quality.
Routine EquipInfo::AskEquip() {
  // Copies, so that the questions and both requests below concern the same hero and piece even if
  // the card is given others meanwhile.
  const auto hero = currentHero;
  const auto piece = equipData;
  // The player's id is part of the key, so the first warning is remembered for each player
  // separately. It is stored after a yes; a refusal leaves it to be shown again.
  const std::string key = fmt::format("EquipBind{}", Me().playerId);
  const bool isWarned = DataSave::Instance().GetValue(key, "0") != "0";
  if (!piece->IsBind && (!isWarned || piece->quality == EquipQuality::Hero)) {
    if (!co_await Confirm(EquipQuestion("Equip_BindTitle", T("Equip_BindContent")))) co_return;
    DataSave::Instance().SetValue(key, "1");
  }
  // A piece that has an owner must come off first. The owner is tested again after the question,
  // since it may have been cleared in the meantime and its guid is needed for the request.
  if (piece->owner) {
    if (!co_await Confirm(EquipQuestion("Tip", T("equipSureAgain"))) || !piece->owner) co_return;
    const auto off = co_await Ask(msg::CSUnEquip{.equipmentGuid = piece->equipUid, .heroGuid = piece->owner->heroGuid});
    if (!off) co_return;
    // Recorded before the second request, so that the former owner's data is right even if putting
    // the piece on then fails.
    Wears(off->heroGuid, off->equips);
    piece->owner = nullptr;
  }
  const auto on = co_await Ask(msg::CSEquip{.equipmentGuid = piece->equipUid, .heroGuid = hero->heroGuid});
  if (!on) co_return EventManager::TriggerEvent(CommonEvent::On_EquipTabRefresh);  // another hero may have lost it
  Wears(on->heroGuid, on->equips);
  QxGuideFlagManager::Instance().SetFlagValue("ReceiveEquip", true, false);
  EventManager::TriggerEvent(CommonEvent::On_EquipTabRefresh);
  CloseCurPanel();
}

Routine EquipInfo::UnEquip() {
  if (!currentHero) co_return;
  const auto reply =
      co_await Ask(msg::CSUnEquip{.equipmentGuid = equipData->equipUid, .heroGuid = currentHero->heroGuid});
  if (!reply) co_return;
  Wears(reply->heroGuid, reply->equips);
  EventManager::TriggerEvent(CommonEvent::On_EquipTabRefresh);
  CloseCurPanel();
}

// The hero is found by the guid in the reply, not taken from currentHero: in AskEquip the first
// reply concerns the former owner. The red points are checked again even if no such hero is found.
void EquipInfo::Wears(int64_t heroGuid, const EquipItems& equips) {
  if (const auto hero = Role().GetHeroDataByGuid(heroGuid)) hero->UpdateEquips(equips);
  RedPointCheckMethod::CheckHeroEquip();
}

// Both buttons open the same page on different tabs. A heroGuid of -1 says that the piece is not
// worn or that the card has no hero.
void EquipInfo::Refine(bool reIdentifies) {
  OpenPage("RefinePage", RefinePageParam{.equiGuid = equipData->equipUid,
                                         .type = reIdentifies ? RefineTabType::ReIdentify : RefineTabType::Refine,
                                         .heroGuid = IsWorn() && currentHero ? currentHero->heroGuid : -1,
                                         .isOpenFromFormation = PageManager::Instance().IsOpen("UIFormationPage")});
}

Routine EquipInfo::Bind() {
  if (!bagCell) co_return;
  const auto reply = co_await BagLogic::SendItemBind(*bagCell);
  // The lock appears after a successful bind, and matters most in the bag, where CloseCurPanel
  // leaves the card standing.
  if (reply && reply->result == BagLogic::Done) lockObj->SetActive(true);
  CloseCurPanel();
}

void EquipInfo::Shell() {
  auto& tips = GlobalLazyMessageManager::Instance();
  if (!bagCell || !bagCell->isFill) return CloseCurPanel();
  // A bound piece is refused before the time is looked at, so it gets the tip about binding even
  // while it is also locked by time. itemSellCD is a moment in server time, not a length of time.
  if (bagCell->IsBind()) return tips.CreateGlobalPopTip("ItemTips_btn_bindSeal");
  if (ServerTimerTool::CurrentUTCJavaTime() < bagCell->cellInfo->itemSellCD)
    return tips.CreateGlobalPopTip("ItemTips_btn_ItemCd");
  const int canDeal = equipData->dictData->canDeal;
  if (canDeal == 1 || canDeal == 2) {
    OpenPage("PlayerShopMainPage");
  } else {
    CloseCurPanel();
  }
}

Routine EquipInfo::Recycle() {
  const auto cell = bagCell;
  if (!cell || !cell->isFill) co_return;
  const auto info = cell->cellInfo;
  const bool hasGems = cell->item->equip && ItemTipsPage::CheckHole(cell->item->equip->holes);
  // Pieces with gems or of quality 2 need a yes, and the rest go without a question. If both
  // apply, the words about gems are used.
  if (hasGems || info->quality == 2) {
    const std::string value = T(hasGems ? "BagRecycleHeroGam" : "BagRecycleHeroEqiup");
    if (!co_await Confirm(EquipQuestion("recycleTitle", T("BagRecycleTipContent", value)))) co_return;
    if (!cell->Holds(info->itemId, info->itemType)) co_return;  // the bag changed while the player thought
  }
  const auto reply = co_await BagLogic::SendSellCell({cell});
  if (reply && reply->result == BagLogic::Done) Tip(T("itemMoveToRecycle", info->itemName));
  CloseCurPanel();
}

Routine EquipInfo::PutIn() {
  if (!bagCell || !bagCell->isFill) co_return;
  // A piece that is part of a preset may not be stored away; the tip says so and the card stays
  // open.
  if (equipData->isInPreset) co_return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("EquipPreset_StoreTips");
  co_await BagLogic::SendCellMoveMessage(*bagCell, param.tarBagType);
  CloseCurPanel();
}

Routine EquipInfo::PutOut() {
  if (!bagCell || !bagCell->isFill) co_return;
  // What lies in the recycling bag has to be paid for. From any other bag the piece simply returns
  // to the bag kind that belongs to its id.
  if (bagCell->bagType == msg::BagType::COMMON_RECYCLING) co_return co_await BuyBack();
  co_await BagLogic::SendCellMoveMessage(*bagCell, CommonMethod::GetItemBagType(equipData->equipId));
  CloseCurPanel();
}

Routine EquipInfo::BuyBack() {
  constexpr int type = msg::ItemBaseType::EQUIPMENT;
  const auto cell = bagCell;
  const int id = equipData->equipId;
  // The price is per piece and widened before multiplying: 3 pieces at 200 make 600.
  const int64_t total = int64_t{BagExtraFunction::PriceBuyBackPrice(id, type)} * cell->Count;
  const std::string coin = BagExtraFunction::GetRecycleBuyBackPriceText(id, type);
  const std::string question = T("recycleGetOutContent", cell->cellInfo->itemName, fmt::format("{} {}", total, coin));
  // The cell may have been emptied while the question was open, so it is tested again. The coins
  // are counted after the answer too, against the total that was shown.
  if (!co_await Confirm(EquipQuestion("recycleGetOutTitle", question)) || !cell->isFill) co_return;
  if (Coins().GetCoinValue(BagExtraFunction::PriceOutCoinType(id, type)) < total)
    co_return Tip(T("someNotEnought", coin));
  co_await BagLogic::SendCellMoveMessage(*cell, CommonMethod::GetItemBagType(id));
  CloseCurPanel();
}

// A bound piece is registered at once; an unbound one needs a yes first.
Routine EquipInfo::Regist() {
  const int64_t guid = equipData->equipUid;
  if (!equipData->IsBind && !co_await Confirm(EquipQuestion("EquipPreset_RegistTitle", T("EquipPreset_RegistContent"))))
    co_return;
  Preset(guid);
}

// Stores nothing itself: the event carries the equipment type and the guid to whoever keeps the
// preset. Remove passes -1 in place of a guid.
void EquipInfo::Preset(int64_t guid) {
  EventManager::TriggerEvent(CommonEvent::EQUIP_PRESET_SET_SINGLE_EQUIP, equipData->equipType, guid);
  CloseCurPanel();
}
