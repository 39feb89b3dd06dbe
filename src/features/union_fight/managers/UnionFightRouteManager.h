#pragma once
#include "features/union_fight/managers/UnionFightObjManager.h"
#include "features/union_fight/units/UnionFightRoute.h"

// The routes, and the fortresses that the own ship has still ahead.
class UnionFightRouteManager : public UnionFightObjManager {
 public:
  UnionFightRoute& CreateObj(const msg::USFClientRouteInfo& info);
  void SetPathFortressList(int loseId);  // it has left that one behind

  std::vector<int> pathFortresslist;  // their uids
};
