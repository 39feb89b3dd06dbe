/*
 * Listens for the replies to both ways of composing, stores a shipbuilding skill that comes with
 * them and announces the received item. It also answers whether the player can pay for a ship
 * part, from the recipe, the energy and both cost lists.
 */
#include "features/ships/parts/CombineItemManager.h"

#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "features/ships/Events.h"
#include "features/ships/parts/ShipParts.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/common.h"
#include "protocol/crafting.h"
#include "tables/ItemStrings.h"
#include "tables/TableLifeSystemMaker.h"

static const LoginDataEntry<CombineItemManager> combineItemManagerEntry;

// The other workshops take what was learnt from the same reply, once they have celebrated it.
template <class Made>
static void OnMade(const Made& made) {
  // Stored before the event goes out, so that listeners already find the new skill.
  if (made.skillInfo && made.skillInfo->skillType == msg::LifeSkillType::LIFE_COMPOSE_SHIP)
    Me().lifeSkillData.SetLifeSkill(made.skillInfo);
  if (made.receivedItem) EventManager::TriggerEvent(CommonEvent::ComBine_Ship_Item, *made.receivedItem);
}

void CombineItemManager::Listen() {
  On([](const msg::SCComposeItem& made) { OnMade(made); });
  On([](const msg::SCComposeItemOneStep& made) { OnMade(made); });
}

bool CombineItemManager::CheckCanCombineShipItem(int itemId) {
  const auto* recipe = ShipParts::RecipeOf(itemId);
  // A part without a recipe cannot be made.
  if (!recipe || Coins().GetCoinValue(msg::ItemBaseType::ENERGY) < recipe->costEnergy) return false;
  const auto canPay = [](const auto& cost) {
    // Items are counted among the ship parts, all other types as coins. Having exactly the amount
    // is enough: 3 of 3 passes.
    return cost->num <=
           (cost->type == msg::ItemBaseType::ITEM ? ShipParts::CountOf(cost->id) : Coins().GetCoinValue(cost->type));
  };
  return std::ranges::all_of(CommonMethod::ParseItemBase(recipe->generalCost), canPay) &&
         std::ranges::all_of(CommonMethod::ParseItemBase(recipe->specialCost), canPay);
}
