#pragma once
#include <map>

#include "base/Numbers.h"

enum class ActorAttrDataType { HP };

// The numbers of an actor.
class ActorAttrData {
 public:
  // Whether it has changed. The first number that is set is where the actor begins, and no change.
  bool SetAttr(ActorAttrDataType type, double value) {
    if (GetAttr(type) == value) return false;
    actorAttrMap[type] = value;
    return std::exchange(isInit, true);
  }
  double GetAttr(ActorAttrDataType type) const {
    const auto found = actorAttrMap.find(type);
    return found == actorAttrMap.end() ? 0 : found->second;
  }
  int64_t HP() const { return ToInt<int64_t>(GetAttr(ActorAttrDataType::HP)); }

 private:
  std::map<ActorAttrDataType, double> actorAttrMap;
  bool isInit = false;
};
