/*
 * Lets the player line up heroes, ship and equipment in the yard and then sail. DoOpen listens for
 * events and hides the content until OnYardReady fills it. Other pages report a choice as an
 * event; the handler changes the formation, hands it to SeaTreasureCtrl::SetFormation and updates
 * cells and models. A hero's index in the formation list is also the index of the cell and, plus
 * one, the id of the row with the positions, so the three must keep the same order.
 */
#include "features/sea_treasure/pages/SeaFormationPage.h"

#include "base/Text.h"
#include "data/formations/FormationData.h"
#include "data/player/PlayerRoleData.h"
#include "features/heroes/formation/FormationOperatePageParams.h"
#include "features/sea_treasure/Events.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "queries/TableItemBlo.h"
#include "queries/TableSeaTreasureBlo.h"
#include "render/page_models/UIModelKit.h"
#include "scene/SceneManager.h"
#include "tables/TableConfig.h"
#include "tables/TableHideTreasureFormationHeroPosition.h"
#include "ui/pictures/ShowPicture.h"

static const PageClass<SeaFormationPage> seaFormationPageEntry{"SeaFormationPage"};

static SeaTreasureCtrl& Hunt() { return SeaTreasureCtrl::Instance(); }
static const TableHideTreasureFormationHeroPosition* PlaceOfSlot(size_t slot) {
  // Slots count from 0 and the rows from 1, so slot 0 reads row 1. The callers check for a missing
  // row.
  return tableHideTreasureFormationHeroPositionDao.GetById(static_cast<int>(slot) + 1);
}

void SeaFormationPage::Sample() {
  msg::HideTreasureFormation formation{.formationId = 1, .shipId = 130001};
  Hunt().heroList.clear();
  for (const auto* row : tableHideTreasureHeroPoolDao) {
    Hunt().heroList.push_back(row->heroId);
    // The first five heroes of the pool sail, on places 1 to 5; all of them go into heroList.
    if (formation.formationItemList.size() < 5) {
      const int place = static_cast<int>(formation.formationItemList.size()) + 1;
      formation.formationItemList.push_back(msg::HideTreasureFormationItem{row->heroId, place});
    }
  }
  Hunt().shipList = {130001, 130002, 130003};
  SeaTreasureCtrl::SetFormation(formation);
}

void SeaFormationPage::OnCreate() { equipInfo.SetActive(false); }

void SeaFormationPage::DoOpen() {
  // Hidden until OnYardReady, because the cells and models can't be filled before the yard is
  // there.
  content.SetActive(false);
  On(CommonEvent::ST_FORMATION_UPDATE, &Self::STFormationUpdate);
  On(CommonEvent::ST_SHIP_UPDATE, &Self::STShipUpdate);
  On(CommonEvent::ST_HERO_UPDATE, &Self::RefreshFormationData);
  On(CommonEvent::ST_EQUIP_FITOUT, &Self::STEquipFitout);
  On(CommonEvent::ST_EQUIP_UPDATE, [this] {
    // First the hero's panel, then the equipment: OnClickEquip reads the worn guid from heroInfo.
    if (selectHeroCell) heroInfo->SetHeroData(selectHeroCell->GetHeroId());
    if (equipInfo->node.Active()) OnClickEquip();
  });
  TreasureYardPage::DoOpen();
}

void SeaFormationPage::OnYardReady() {
  content.SetActive(true);
  closeBtn2.SetActive(false);
  leftNsa.SetActive(false);
  rightIntr.SetActive(false);
  // The camera belongs to the yard, so the controller can't be given it any earlier.
  if (Camera* camera = YardCamera()) cameraController->Init(*camera);
  ShowCost();
  RefreshFormationData();
}

void SeaFormationPage::ShowCost() {
  const auto cost = text::Split(TableConfig::hideTreasureshipOutCost, ",");
  // Three pieces are expected: the second is the item's id, for the icon, and the third the
  // amount, shown as written.
  if (cost.size() != 3) return;
  ShowPicture(*costItemIcon, TextureType::ITEM,
              FieldOr(TableItemBlo::GetTableItem(text::ParseOr(cost[1], 0)), &TableItem::icon, {}));
  costItemNum = std::string(cost[2]);
}

// Before the first line-up the yard shows who could sail.
void SeaFormationPage::RefreshFormationData() {
  const Formation formation = Hunt().Formation();
  std::vector<int> heroes;
  int shipId = 130006;
  if (formation) {
    for (const auto& item : formation->formationItemList) heroes.push_back(item->heroId);
    shipId = formation->shipId;
  } else {
    // Without a formation the cells get 111005, 111006 and so on, one id for each cell, and the
    // ship stays 130006. Nothing is stored.
    for (int i = 0; i < heroCells.Count(); ++i) heroes.push_back(111005 + i);
  }
  for (int i = 0; i < heroCells.Count(); ++i) {
    // Cells beyond the crew are switched off: with five cells and three heroes, the last two.
    const bool isThere = i < std::ssize(heroes);
    heroCells[i].node.SetActive(isThere);
    if (isThere) PlaceHero(static_cast<size_t>(i), heroes[static_cast<size_t>(i)]);
  }
  shipCell->SetShipCell(shipId, {this, &Self::SelecShipAction});
  ShowShip(shipId);
  ClearMarks();
  // Every refresh puts the selection back on the first hero. With an empty crew it is null, which
  // the handlers test before they use it.
  selectHeroCell = heroes.empty() ? nullptr : &heroCells[0];
  isSelectShip = false;
  heroIntr.SetActive(true);
  shipIntr.SetActive(false);
  if (!selectHeroCell) return;
  selectHeroCell->SetSelectIamge(true);
  heroInfo->SetHeroData(heroes[0]);
}

void SeaFormationPage::PlaceHero(size_t slot, int heroId) {
  // The cell is set even if the slot has no row of positions; only the model needs one.
  heroCells[static_cast<int>(slot)].SetHeroCell(heroId, {this, &Self::SelectHeroAction});
  if (const auto* place = PlaceOfSlot(slot))
    ShowHero(slot, heroId, {place->heroPositionX, place->heroPositionY, place->heroPositionZ},
             {place->heroRotationX, place->heroRotationY, place->heroRotationZ});
}

// Who is chosen.

void SeaFormationPage::ClearMarks() {
  for (LeftHeroCell* cell : heroCells) cell->SetSelectIamge(false);
  shipCell->SetSelectIamge(false);
}

void SeaFormationPage::SelectHeroAction(LeftHeroCell& cell) {
  ClearMarks();
  // Kept even when the ship is chosen later, so that hero and equipment events still know whom
  // they concern.
  selectHeroCell = cell;
  cell.SetSelectIamge(true);
  isSelectShip = false;
  heroInfo->SetHeroData(cell.GetHeroId());
  heroIntr.SetActive(true);
  shipIntr.SetActive(false);
  Focus(cell);
}

void SeaFormationPage::SelecShipAction(int shipId) {
  // Takes the ship's own mark off too; LeftShipCell::SelectShip puts it on once this callback has
  // returned.
  ClearMarks();
  isSelectShip = true;
  shipInfo->SetShipData(shipId);
  heroIntr.SetActive(false);
  shipIntr.SetActive(true);
  cameraController->StartMoving(cameraController->Beginning());
}

void SeaFormationPage::Focus(const LeftHeroCell& cell) {
  // Finds the slot by address, as the cell doesn't know it. The cell must be one of heroCells,
  // since nothing else ends the loop.
  size_t slot = 0;
  while (&heroCells[static_cast<int>(slot)] != &cell) ++slot;
  const auto* place = PlaceOfSlot(slot);
  if (!place) return;
  // The animation is handed over as a callback, with the slot copied into it because this call
  // will have ended by then.
  cameraController->StartMoving({.position = {place->cameraPositionX, place->cameraPositionY, place->cameraPositionZ},
                                 .rotation = {place->cameraRotationX, place->cameraRotationY, place->cameraRotationZ},
                                 .fov = foucusFOV},
                                [this, slot] { Run(PlayShowAnim(slot)); });
}

Routine SeaFormationPage::PlayShowAnim(size_t slot) {
  const Handle<UIModelKit> hero = HeroAt(slot);
  if (!hero) co_return;
  hero->PlayAnimation("show");
  co_await Seconds(hero->GetAnimationTime("show"));
  // Tested again because the model may have gone during the wait, for instance when another hero
  // took the slot.
  if (hero) hero->PlayAnimation("stand");
}

// Changes, which this device keeps.

void SeaFormationPage::ChangeCrew(const std::function<void(const Crew&, size_t)>& change) {
  // Shared by the hero and equipment handlers. It looks up the selected hero in the formation and
  // passes the list and the slot to the change, then hands the formation back to the controller.
  // With no formation or no selected hero nothing happens.
  const Formation formation = Hunt().Formation();
  if (!formation || !selectHeroCell) return;
  const auto& items = formation->formationItemList;
  const auto entry =
      std::ranges::find(items, selectHeroCell->GetHeroId(), [](const auto& item) { return int{item->heroId}; });
  if (entry != items.end()) change(items, static_cast<size_t>(entry - items.begin()));
  SeaTreasureCtrl::SetFormation(formation);
}

// Who sails already changes places.
void SeaFormationPage::STFormationUpdate(int heroId) {
  ChangeCrew([&](const Crew& crew, size_t slot) {
    // Remembered before anything is written, as whoever gives up a place gets this hero's. Crew A,
    // B, C with A selected and C chosen becomes C, B, A.
    const int before = crew[slot]->heroId;
    for (size_t other = 0; other < crew.size(); ++other) {
      if (crew[other]->heroId != heroId) continue;
      // Only the id moves; battlePos and equipment stay with the entry.
      crew[other]->heroId = before;
      PlaceHero(other, before);
    }
    // Written after the loop. Were it written before, the loop would find the new id in this very
    // slot and put the old one back.
    crew[slot]->heroId = heroId;
    PlaceHero(slot, heroId);
  });
  // PlaceHero has given the cell its new id by now and the formation is stored, so the panel reads
  // the new hero with the equipment of the place.
  if (selectHeroCell) heroInfo->SetHeroData(selectHeroCell->GetHeroId());
}

void SeaFormationPage::STShipUpdate(int shipId) {
  const Formation formation = Hunt().Formation();
  if (!formation) return;
  formation->shipId = shipId;
  SeaTreasureCtrl::SetFormation(formation);
  // The cell holds the id that OnClickReplace passes on, so it has to follow the change.
  shipCell->SetShipCell(shipId, {this, &Self::SelecShipAction});
  ShowShip(shipId);
  shipInfo->SetShipData(shipId);
}

void SeaFormationPage::STEquipFitout(int64_t guid, int equipId) {
  ChangeCrew([&](const Crew& crew, size_t slot) {
    msg::HideTreasureFormationItem& entry = *crew[slot];
    const msg::HideTreasureEquip equip{guid, equipId};
    // Only the first entry of the list is used: it is added if there is none and replaced
    // otherwise.
    if (entry.equipIdList.empty()) {
      entry.equipIdList.push_back(equip);
    } else {
      entry.equipIdList[0] = equip;
    }
    // Updates just the equipment on the panel; the hero is the same, so the other texts can stay.
    heroInfo->SetEquipData(guid, equipId);
  });
  equipInfo.SetActive(false);
}

// Buttons.

void SeaFormationPage::OnClickChoseHero() {
  panel1.SetActive(false);
  closeBtn1.SetActive(false);
  closeBtn2.SetActive(true);
  // Made active before PlayForward, since OnYardReady switched both panels off.
  leftNsa.SetActive(true);
  rightIntr.SetActive(true);
  leftNsa->PlayForward();
  rightIntr->PlayForward();
  Focus(heroCells[0]);
}

void SeaFormationPage::OnClickCloseChose() {
  panel1.SetActive(true);
  closeBtn1.SetActive(true);
  closeBtn2.SetActive(false);
  // The panels stay active here, or the way back would not be seen.
  leftNsa->PlayReverse();
  rightIntr->PlayReverse();
  cameraController->StartMoving(cameraController->Beginning());
}

void SeaFormationPage::OnClickClosePage() {
  Close();
  SceneManager::RequestBack2PreScene();
}

void SeaFormationPage::OnClickSailOut() { Hunt().SendHideTreasureShipOut(); }
void SeaFormationPage::OnClickOpenShop() { OpenPage("SeaShopPage"); }

void SeaFormationPage::OnClickReplace() {
  // The last click on a hero or the ship decides what is replaced. A ship picked on the page
  // opened here comes back as ST_SHIP_UPDATE and reaches STShipUpdate.
  if (isSelectShip) {
    OpenPage("STShipRepertoryPage", shipCell->GetShipId());
  } else {
    OpenPage("UISeaPlayerPage");
  }
}

void SeaFormationPage::OnClickViewFormation() {
  const Formation formation = Hunt().Formation();
  if (!formation) return;
  // Copies hero and place into the item type that FormationData takes; the equipment is not
  // carried over.
  std::vector<msg::Ref<msg::FormationItem>> items;
  for (const auto& item : formation->formationItemList)
    items.push_back(msg::FormationItem{.heroId = item->heroId, .battlePos = item->battlePos});
  const auto shown = std::make_shared<FormationData>(1, formation->formationId);
  // These items carry no guid, so the first argument is ignored and the hero is looked up by id.
  shown->SetHeroData(items, [](int64_t, int heroId) { return Role().GetHeroData(heroId); });
  OpenPage("FormationSTOperatePage",
           FormationOperatePageParams{.formationData = shown, .centerArrayType = CenterArrayType::Main});
}

void SeaFormationPage::OnClickUpdateShip() { SeaTreasureCtrl::BuyShip(); }
void SeaFormationPage::OnClickUpdateHero() { SeaTreasureCtrl::BuyHero(); }

void SeaFormationPage::OnClickEquip() {
  equipInfo.SetActive(true);
  // Opens the list on the piece the hero wears; the guid is 0 if there is none.
  equipInfo->SetSelectEquipInfo(heroInfo->EquipGuid());
}
