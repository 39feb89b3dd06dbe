/*
 * Holds the cells from which the formation pages are built: crew places, ships, ship skills and
 * the heroes of other members. The ship cell reads the stored formations to learn where a ship
 * serves. When pressed, it writes its guid into the shared formation data and then raises an event
 * with itself as argument, which the formation page uses to put the ship in place.
 */
#include "features/union_fight/pages/formation/UFFormationCells.h"

#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "features/union_fight/Events.h"
#include "features/union_fight/pages/formation/UFFormationData.h"
#include "framework/events/EventManager.h"
#include "queries/TableShipBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pictures/ShowPicture.h"

static Class<UFFChooseHeroItem> uffChooseHeroItemEntry{"UFFChooseHeroItem"};
static Class<UFFShipItem> uffShipItemEntry{"UFFShipItem"};
static Class<UFShipSkillInfo> ufShipSkillInfoEntry{"UFShipSkillInfo"};
static Class<UFFOtherHeroItem> uffOtherHeroItemEntry{"UFFOtherHeroItem"};

void UFFChooseHeroItem::SetChooseHeroItemData(int id) {
  heroId = id;
  // The id -1 stands for an empty place: the add icon replaces the hero, and nothing is looked up.
  const bool isTaken = id != -1;
  taken.SetActive(isTaken);
  addIcon.SetActive(!isTaken);
  if (!isTaken) return;
  heroIcon->InitItem(id, msg::ItemBaseType::HERO, CommonIcon::NoCount, true);
  if (const auto owned = Role().GetHeroData(id)) {
    heroName = owned->GetHeroName();
    heroLevel = fmt::format("Lv.{}", owned->level);
    heroStar = owned->star;
  }
}

void UFFShipItem::SetShipItemData(int64_t guid) {
  shipGuid = guid;
  usedFormation = 0;
  const auto ship = Role().GetShipDataByGuid(guid);
  if (!ship) return;
  shipIcon = ship->shipIcon;
  shipName = std::string(ship->shipName);
  for (const auto& [type, stored] : UFFormationData::Instance().CommonFormations) {
    // Turns the type into the number 1 or 2. A ship stored with the second type gets 2 and shows
    // its mark; a formation of another mode gives 0 and so leaves the ship unmarked.
    if (stored->shipGuid == guid) usedFormation = UFFormationData::NumberOf(type);
  }
  SetShipState(usedFormation != 0);
}

void UFFShipItem::OnClickCurretnShip() {
  auto& data = UFFormationData::Instance();
  // Checked before anything is written, since the formations must not change during a fight.
  if (data.isFighting) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("uf_formation_isFighting");
  if (shipGuid == -1) return;
  SetShipState(true);
  // The guid is stored before the event goes out, so listeners already find the new ship in the
  // data.
  data.currentShipGuid = shipGuid;
  EventManager::TriggerEvent(CommonEvent::UF_Formation_UpShip, this);
}

void UFFShipItem::OnClickUsedShip() {
  // The mark can be on while usedFormation is 0, namely for a ship that was just chosen but not
  // stored. NameOf(0) is empty, and the general tip is shown instead of one with a formation's
  // name.
  const std::string name = UFFormationData::NameOf(usedFormation);
  Tip(name.empty() ? T("uf_Formation_Using") : T("uf_Formation_UsedShip", name));
}

void UFShipSkillInfo::SetSkill(const TableShipSkill& dict) {
  ShowPicture(*shipSkillIcon, TextureType::SKILL, dict.skillIcon);
  skillName = std::string(dict.skillName);
  skillDesc = TableTextBlo::TransferText(dict.skillDesc);
}

void UFShipSkillInfo::ShowSkillOf(int shipId, int level) {
  const auto* row = TableShipBlo::GetTableSkillShip(shipId, level);
  // Two lookups in a row: the ship and level give a skill id, and that gives the skill. A miss in
  // either leaves skill null, which hides the cell.
  const auto* skill = row ? TableShipBlo::GetTableShipSkill(row->shipSkillId) : nullptr;
  node.SetActive(skill);
  if (skill) SetSkill(*skill);
}

void UFFOtherHeroItem::SetOtherHeroItemData(const msg::USFPlayerHeroInfo& heroItem) {
  heroIcon->InitItem(heroItem.heroId, msg::ItemBaseType::HERO, CommonIcon::NoCount, true);
  heroLevel = int{heroItem.level};
}
