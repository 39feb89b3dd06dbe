#pragma once
#include "features/union_fight/views/UnionFightObjBehaviourBase.h"

class UFRouteEntity;

// A sea route. Its line is there for whoever shows it; by itself the view stays hidden.
class UnionFightRouteBehaviour : public UnionFightObjBehaviourBase {
 public:
  void SetData(UnionFightObjBase& logicObj) override;
  void Load() override;
  void Unload() override;

 private:
  Handle<UFRouteEntity> routeEntity;
};
