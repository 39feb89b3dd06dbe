#pragma once
#include "base/Handle.h"
#include "features/union_fight/units/UnitLogicBase.h"

class SceneUI;

enum class UnionFightObjType { Route, Fortress, Player, Monster };

// A route, fortress or ship of the sea fight: what the server said of it. The server decides; the thing passes it on to
// its view.
class UnionFightObjBase : public UnitLogicBase<UnionFightObjType> {
 public:
  UnionFightObjBase(UnionFightObjType type, int uid) : UnitLogicBase(type), uid(uid) {}

  const int uid;
  Handle<SceneUI> sceneUI;  // carries its name and the words of its buffs

  virtual void OnVisibleChange(bool /*visible*/) {}
};
