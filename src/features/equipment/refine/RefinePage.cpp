/*
 * Runs the forge page: its tabs, the list, the piece on the anvil, the money bar and the masks.
 * OnTabClick resets the frame to what ForgeTab says and shows either the list or a tab that stands
 * alone; OpenPiece hands a piece to the tab's view, and SetEquipInfo swaps the list for the anvil.
 * The guid is the piece in work, 0 for none, and survives a change of tab, so the next tab for
 * single pieces goes on with it. Views are spawned when first needed and kept in tabDict.
 */
#include "features/equipment/refine/RefinePage.h"

#include "data/common/Currencies.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "features/equipment/refine/ForgeTab.h"
#include "features/equipment/refine/RefineTabTemplete.h"
#include "features/town/buttons/TownAction.h"
#include "features/town/buttons/TownButton.h"
#include "framework/switches/ModuleEntrance.h"
#include "protocol/common.h"
#include "queries/TableEquipmentBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "ui/effects/FightPowerEffectManager.h"
#include "ui/widgets/Spawn.h"

using enum RefineTabType;
using Work = ForgeTab::Work;

static PageClass<RefinePage> refinePageEntry{"RefinePage", {.sleeps = true}};
static const ModuleEntrance refinePageEntrance{"RefinePage", [](const ModuleArguments& arguments) {
                                                 // A number out of range goes to the nearest end: -3
                                                 // opens the first tab, 99 opens GemGrind.
                                                 const int tab = std::clamp(arguments.Number(0), 0, int(GemGrind));
                                                 OpenPage<RefinePage>({.type = static_cast<RefineTabType>(tab)});
                                               }};
static const TownButton forgeButton{TownPlace::Menu, "Forge", "forge", "Forge"};
static const TownAction forgeAction{"Forge", {}, "RefinePage"};

void RefinePage::OnCreate() {
  for (int i = 0; i < toggleList.Count(); ++i) {
    toggleList[i].onChange.Add([this, i](bool isOn) {
      // A change of tab also switches the old toggle off, which must not open anything.
      if (isOn) OnTabClick(ForgeTab::OfToggle(i));
    });
  }
}

void RefinePage::DoOpen() {
  QXPage::DoOpen();
  Begin();
  SetFightPowerShow(true);
}

// Meanwhile things were bought, sold, worn and won.
void RefinePage::DoReturn() {
  UpdateMoney();
  equipBag->Refresh();
  // Worked out before guid may be cleared, because the steps below must still know that a piece
  // was open.
  const bool isWorking = guid != 0 && ForgeTab::Of(tabType).work == Work::Piece;
  if (!Find(Role().GetAllEquips(false), &EquipData::equipUid, guid)) guid = 0;
  const auto& tab = tabDict[tabType];
  if (isWorking && guid == 0) {
    if (tab) DestroyNow(&tab->node);  // with the windows that ask on its behalf
    return OnTabClick(tabType);
  }
  if (isWorking) SetEquipInfo(guid);
  // Hidden tabs are left alone; they get their piece through InitTab when they are opened.
  if (tab && tab->node.Active()) tab->Refresh();
}

void RefinePage::DoReopen() {
  SetFightPowerShow(false);  // in the way in which it was opened before
  // Overwrites isOpenFromFormation, which the call above still needs to end what it once began.
  Begin();
  SetFightPowerShow(true);
}

void RefinePage::DoClose(bool immediately) {
  SetFightPowerShow(false);  // where nobody has seen it, too
  ShowHammer(false, 0);
  QXPage::DoClose(immediately);
}

// A piece that was asked for is refined, unless it shall be reforged.
void RefinePage::Begin() {
  const auto wish = Param<RefinePageParam>();
  isOpenFromFormation = wish.isOpenFromFormation;
  guid = std::max<int64_t>(wish.equiGuid, 0);
  LetGo();
  SetMask(false);
  for (int i = 0; i < toggleList.Count(); ++i)
    toggleList[i].node.SetActive(ForgeTab::Of(ForgeTab::OfToggle(i)).Exists());
  const bool isTab = ForgeTab::Of(wish.type).toggle >= 0;
  // With a piece given, a wish for Punch opens Refine; without one it opens Punch. A type that has
  // no toggle also falls back to Refine.
  OnTabClick(isTab && (guid == 0 || wish.type == ReIdentify) ? wish.type : Refine);
}

// All changes that the forge makes are told at once when it isn't seen any more.
void RefinePage::SetFightPowerShow(bool isOpen) {
  auto& effects = FightPowerEffectManager::Instance();
  // Coming from the formation, the effects are gathered in a group that must be ended as often as
  // it is begun. Otherwise they are switched off while the page is open.
  if (isOpenFromFormation) return isOpen ? effects.BeginMergeGroup() : effects.EndMergeGroup();
  effects.SetEnablePlay(!isOpen);
}

void RefinePage::OnTabClick(RefineTabType type) {
  const ForgeTab& tab = ForgeTab::Of(type);
  // Set before ShowHammer, which looks up the hammer of the current tab.
  tabType = type;
  if (tab.toggle >= 0 && tab.toggle < toggleList.Count()) toggleList[tab.toggle].SetQuiet(true);
  HideTabs();
  ShowHammer(false, 0);  // whoever let it fall has ended
  SetMoneyShow(tab.gold, tab.boundDiamonds, tab.reforgeStones, tab.expandStones);
  const bool isAlone = tab.work == Work::Alone;
  equipBag->node.SetActive(!isAlone);
  workRoot->SetActive(isAlone);
  listBar->SetActive(false);
  equipRoot->node.SetActive(false);
  // Fills the list even if a piece is opened right after, since the arrows take their neighbours
  // from it.
  if (!isAlone) equipBag->Init(type);
  if (isAlone) {
    auto kept = Param<RefinePageParam>();  // the page comes back with it
    kept.type = type;
    if (type != LianHua) kept.equiGuid = 0;
    SetParams(kept);
    if (auto* view = GetRefineTab(type)) view->InitTab(0);
  } else if (tab.work == Work::Piece && guid != 0) {
    OpenPiece(guid);
  }
}

void RefinePage::ShowList() {
  guid = 0;
  OnTabClick(tabType);
}

void RefinePage::OpenPiece(int64_t equipGuid) {
  const auto piece = equipGuid > 0 ? Role().GetEquipByGuid(equipGuid, false) : nullptr;
  // A piece without holes is refused with a tip and then handled like one that can't be opened.
  const bool cannotPunch = piece && tabType == Punch && piece->holes.empty();
  if (cannotPunch) Tip(T("equipCannotPunch"));
  auto* tab = piece && !cannotPunch ? GetRefineTab(tabType) : nullptr;
  if (!tab) {
    guid = 0;
    // The work area is visible only if another piece was open. OnTabClick has hidden it before it
    // calls here, and guid is now 0, so the two can't call each other endlessly.
    if (workRoot->Active()) OnTabClick(tabType);  // an arrow has led to it
    return;
  }
  tab->InitTab(equipGuid);
}

void RefinePage::SetEquipInfo(int64_t equipGuid) {
  const auto piece = Role().GetEquipByGuid(equipGuid, false);
  if (!piece) return;
  const ForgeTab& tab = ForgeTab::Of(tabType);
  guid = equipGuid;
  equipBag->node.SetActive(false);
  workRoot->SetActive(true);
  listBar->SetActive(true);
  equipRoot->node.SetActive(tab.showsHeader);
  // The resting hammer stays hidden while the effect with the falling one exists.
  equipRoot->Show(piece, tab.showsHoles, tab.hasHammer && !chuiziEff);
  leftArrow.SetActive(equipBag->Neighbour(guid, -1) != 0);
  rightArrow.SetActive(equipBag->Neighbour(guid, 1) != 0);
}

std::shared_ptr<EquipData> RefinePage::UpdateOneEquip(const msg::Ref<msg::Item>& item) {
  // Null for a missing item or an unknown piece, so callers must be ready to keep what they have.
  const auto piece = item ? Role().GetEquipByGuid(item->itemGuid, true) : nullptr;
  if (!piece) return nullptr;
  piece->RefreshEquipData(item);
  // The hero who wears the piece is told as well, not just the player's list.
  if (piece->owner) piece->owner->UpdateEquip(item);
  if (piece->equipUid == guid) equipRoot->ShowName(*piece);
  UpdateMoney();
  return piece;
}

RefineTabTemplete* RefinePage::GetRefineTab(RefineTabType type) {
  const std::string_view view = ForgeTab::Of(type).view;
  // Makes an empty entry for a new type. One without a view, such as Melting, stays empty and
  // returns null.
  auto& tab = tabDict[type];
  if (!tab && !view.empty()) {
    tab = Spawn<RefineTabTemplete>(fmt::format("restobundle/Pages/RefineTab/{}", view), *tabRoot);
    if (tab) tab->OnBackList = {this, &RefinePage::ShowList};
  }
  return tab;
}

void RefinePage::HideTabs() {
  for (const auto& [type, tab] : tabDict)
    if (tab) tab->node.SetActive(false);
}

void RefinePage::SetMoneyShow(bool isGoldShow, bool isDiamondShow, bool reidentityItemShow, bool expandHoleItemShow) {
  goldNum.SetActive(isGoldShow);
  lockDiamondNum.SetActive(isDiamondShow);
  reidentityItem.SetActive(reidentityItemShow);
  expandStoneNum.SetActive(expandHoleItemShow);
  UpdateMoney();
}

static int ReforgeStone() {
  // The first piece with a price stands for all of them; if none has one the id is 0.
  const auto* row = Find(TableEquipmentBlo::GetAllEquipments(),
                         [](const TableEquipment& each) { return !each.reIdentifyCost.empty(); });
  return row ? CommonMethod::ParseItemBaseOne(row->reIdentifyCost).id : 0;
}

void RefinePage::UpdateMoney() {
  const auto have = [](int itemId) { return Root().GetItemCountById(itemId, msg::ItemBaseType::ITEM); };
  goldNum = CommonMethod::ParseCoinNumber(Coins().GetGold());
  lockDiamondNum = CommonMethod::ParseCoinNumber(Coins().GetFixedDiamond());
  // Stones are counted only while shown, so SetMoneyShow sets what is visible before it calls
  // this.
  if (reidentityItem->node.Active()) reidentityItem = have(ReforgeStone());
  if (expandStoneNum->node.Active()) expandStoneNum = have(TableConfig::expandHoleStoneID);
}

void RefinePage::HoldBack(float seconds) {
  const Callback<void()> end{this, &RefinePage::LetGo};
  // A new hold replaces the end of the earlier one: 3 seconds asked for at second 0 and again at
  // second 2 end at 5, not at 3.
  CancelCall(end);
  cdMask->SetActive(true);
  CallLater(seconds, end);
}

void RefinePage::SetMask(bool isOn) {
  for (const auto* mask : {&tabsMask, &pieceMask, &barMask}) mask->SetActive(isOn);
}

void RefinePage::ShowHammer(bool isShow, int effectId) {
  // Clears the running effect before another starts, so two hammers never fall at once.
  if (chuiziEff) chuiziEff->Clear();
  chuiziEff = isShow ? UIEffectManager::PlayEffectImmediate(effectId, equipRoot->Anvil()) : nullptr;
  equipRoot->ShowHammer(!isShow && ForgeTab::Of(tabType).hasHammer);
}
