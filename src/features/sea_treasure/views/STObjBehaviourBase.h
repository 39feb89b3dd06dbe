#pragma once
#include "features/union_fight/views/SeaUnitView.h"

class STUnitBase;

// What is seen of a unit on the treasure map, and moves it. STUnitManager makes it from its template.
class STObjBehaviourBase : public SeaUnitView {
 public:
  virtual void SetData(STUnitBase& unit) { LogicObj = unit; }
  virtual void Load() {}
  virtual void UpdateHeadSceneUI() {}
  void OnFrame() override;

  void TurnTo(const Vec3& way, float degrees);    // no further than that
  void SailTo(const Vec3& place, float degrees);  // on the water there, and turning that way
  void ShowBattle();                              // smoke and thunder around it

 protected:
  Handle<STUnitBase> LogicObj;
};
