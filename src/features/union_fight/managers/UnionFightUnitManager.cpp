/*
 * Makes ships and fortresses from messages and applies later changes to them. The base class owns
 * the units, while playerList and fortressList point at the same ones by kind: CreateObj fills
 * them and OnRemove clears them. Changes find their unit by uid, and the queries filter the two
 * lists.
 */
#include "features/union_fight/managers/UnionFightUnitManager.h"

#include "features/union_fight/Events.h"
#include "framework/events/EventManager.h"
#include "protocol/union_sea_fight.h"

UnionFightUnit* UnionFightUnitManager::CreateObj(const msg::USFClientUnitInfo& info) {
  const auto add = [this]<class T>(std::vector<T*>& list, std::unique_ptr<T> made) {
    T* unit = made.get();
    // Must come before the list is extended: AddItem deletes a unit with the same uid, and
    // OnRemove then takes the old pointer out. The raw pointer is read beforehand because the move
    // empties made.
    AddItem(std::move(made));
    return list.emplace_back(unit);
  };
  switch (info.unitType) {
    case msg::USFUnitType::USF_UNIT_PLAYER: return add(playerList, std::make_unique<UnionFightPlayer>(info));
    case msg::USFUnitType::USF_UNIT_FORTRESS: return add(fortressList, std::make_unique<UnionFightFortress>(info));
    default: return nullptr;
  }
}

// Runs while the unit is still alive but no longer found by uid. Addresses are compared, so the
// list of the other kind stays as it is.
void UnionFightUnitManager::OnRemove(UnionFightObjBase& item) {
  std::erase_if(playerList, [&](auto* unit) { return unit == &item; });
  std::erase_if(fortressList, [&](auto* unit) { return unit == &item; });
}

void UnionFightUnitManager::ChangeState(const msg::SCUSFUnitStateChange& changes) {
  for (const auto& change : changes.stateChanges) {
    auto* unit = GetItem<UnionFightUnit>(change->unitId);
    if (!unit) continue;
    unit->ChangeState(change->stateInfo);
    if (auto* player = dynamic_cast<UnionFightPlayer*>(unit)) {
      // Sent for ships alone, and after the new state is set, so listeners can read it from the
      // player.
      EventManager::TriggerEvent(CommonEvent::UF_PlayerStateChange, player);
    }
  }
}

void UnionFightUnitManager::ChangeProperty(const msg::SCUSFUnitProChange& changes) {
  const auto apply = [this](const auto& list) {
    for (const auto& change : list) {
      // A change for an unknown unit is passed over, and the rest of the list still applies.
      if (auto* unit = GetItem<UnionFightUnit>(change->unitId)) unit->ChangeProperty(*change);
    }
  };
  apply(changes.intProChanges);
  apply(changes.floatProChanges);
  apply(changes.longProChanges);
}

void UnionFightUnitManager::ChangeBuff(const msg::SCUSFUnitBuffChange& change) {
  auto* unit = GetItem<UnionFightUnit>(change.unitId);
  if (!unit) return;
  // Additions come before removals, so a guid that is in both lists of one message ends with
  // RemoveBuff.
  for (const auto& buff : change.buffInfos) {
    unit->AddOrUpdateBuff(buff);
    // A state of 0 brings this extra notice, after the buff has been handed to the unit.
    if (buff->state == 0) unit->NotifyBuffAdd(buff);
  }
  for (const int guid : change.removeBuffGuids) unit->RemoveBuff(guid);
  // Once for the whole message, when its additions and removals are done.
  unit->NotifyBuffChange();
}

// Answers a new list in the old order. Its pointers hold only as long as the units do.
template <class T, class Test>
static std::vector<T*> Those(const std::vector<T*>& list, const Test& test) {
  std::vector<T*> found;
  std::ranges::copy_if(list, std::back_inserter(found), test);
  return found;
}

// The earliest to come wins where several match; null where none does.
template <class T, class Test>
static T* FirstOf(const std::vector<T*>& list, const Test& test) {
  const auto found = std::ranges::find_if(list, test);
  return found == list.end() ? nullptr : *found;
}

std::vector<UnionFightPlayer*> UnionFightUnitManager::GetCampPlayers(msg::USFCampType camp) const {
  return Those(playerList, [&](const auto* ship) { return ship->camp == camp; });
}

std::vector<UnionFightFortress*> UnionFightUnitManager::GetCampFotress(msg::USFCampType camp) const {
  return Those(fortressList, [&](const auto* fortress) { return fortress->camp == camp; });
}

std::vector<UnionFightPlayer*> UnionFightUnitManager::GetFortressPlayers(int fortressUid) const {
  // Compares the fortress's uid with the ship's garrison, so the fortress itself needn't be known
  // here.
  return Those(playerList, [&](const auto* ship) { return ship->garrison == fortressUid; });
}

UnionFightPlayer* UnionFightUnitManager::GetUFPlayer(int64_t playerId) const {
  return FirstOf(playerList, [&](const auto* ship) { return ship->playerId == playerId; });
}

UnionFightFortress* UnionFightUnitManager::GetBase(msg::USFCampType camp) const {
  return FirstOf(fortressList, [&](const auto* fortress) { return fortress->IsBase() && fortress->camp == camp; });
}
