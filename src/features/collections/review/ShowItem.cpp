/*
 * Fills a card with a hero or a ship, or with an empty slot when the id is 0, and answers a press
 * on it. SetData stores the chapter, the type and the id, and Onclick reads them back, so a press
 * acts on what was set last. A unit that the player lacks is shown gray, and its press ends in a
 * tip.
 */
#include "features/collections/review/ShowItem.h"

#include "data/common/Qualities.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "features/collections/review/PokedexActivatePage.h"
#include "features/collections/review/PokedexReviewData.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableHeroFashionBlo.h"
#include "queries/TableShipBlo.h"
#include "ui/buttons/GraySwitch.h"

static Class<ShowItem> showItemEntry{"ShowItem"};

void ShowItem::SetData(int chapter, int type, int unitId) {
  chapterId = chapter;
  unitType = type;
  id = unitId;
  const bool isShip = type == ReviewUnit::Ship, isOwned = PokedexReviewData::IsOwned(type, id);
  const auto hero = isShip ? nullptr : Role().GetHeroData(id);
  const auto* ship = isShip ? TableShipBlo::GetTableShip(id) : nullptr;
  noneHero->SetActive(id == 0);
  Paint.SetActive(id != 0);
  // Ownership is tested first, so IsRed is not asked about a unit that the player lacks.
  redPoint->SetActive(isOwned && PokedexReviewData::Instance().IsRed(chapterId, type, id));
  quality = hero ? std::string(CommonMethod::HeroQualityToString(hero->heroQuality)) : "";
  itemName = hero ? hero->GetHeroName() : std::string(FieldOr(ship, &TableShip::shipName, ""));
  Paint->SetTextureType(isShip ? TextureType::SHIP : TextureType::HERO2D);
  if (ship) Paint = ship->shipIcon;
  if (hero) {
    // A hero not yet owned is drawn in its default fashion, with fashion 0 if it has no such row.
    const auto* everyday = TableHeroFashionBlo::GetDefaultTableHeroFashion(id);
    Paint = isOwned ? hero->GetHeroIcon()
                    : TableHeroBlo::GetHeroIcon(id, FieldOr(everyday, &TableHeroFashion::fashionId, 0));
  }
  // Called for both outcomes, since a card that is filled again may still be gray from the unit
  // before.
  Paint->node.GetOrAdd<GraySwitch>().Switch(!isOwned);
}

void ShowItem::Onclick() {
  const bool isShip = unitType == ReviewUnit::Ship;
  if (!PokedexReviewData::IsOwned(unitType, id)) return Tip(T(isShip ? "unlockByGetShip" : "unlockByGetHero"));
  if (isShip) return OpenPage("PokedexActivateShipPage", WarShipFunctionPageParam{chapterId, id});
  OpenPage("PokedexActivatePage", HeroFunctionPageParam{chapterId, id});
}
