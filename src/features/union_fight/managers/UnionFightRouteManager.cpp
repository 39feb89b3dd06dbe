/*
 * Makes routes, which the base class then owns, and takes fortresses off the list of those ahead,
 * with an event for each one removed.
 */
#include "features/union_fight/managers/UnionFightRouteManager.h"

#include "features/union_fight/Events.h"
#include "framework/events/EventManager.h"

UnionFightRoute& UnionFightRouteManager::CreateObj(const msg::USFClientRouteInfo& info) {
  auto made = std::make_unique<UnionFightRoute>(info);
  // Taken before the move; the route lives on the heap, so the reference holds until it is
  // deleted.
  auto& route = *made;
  AddItem(std::move(made));
  return route;
}

void UnionFightRouteManager::SetPathFortressList(int loseId) {
  const auto passed = std::ranges::find(pathFortresslist, loseId);
  // A uid that isn't on the list changes nothing and sends no event.
  if (passed == pathFortresslist.end()) return;
  pathFortresslist.erase(passed);
  EventManager::TriggerEvent(CommonEvent::UF_BigMap_route);
}
