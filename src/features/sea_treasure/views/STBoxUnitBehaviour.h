#pragma once
#include "features/sea_treasure/views/STObjBehaviourBase.h"

class STBoxEntity;
class STBoxUnit;

// A chest on the treasure map, with the button that opens it. That is there while the player's ship is near, and for a
// moment after a tap on the chest, which also brings the ship here.
class STBoxUnitBehaviour : public STObjBehaviourBase {
 public:
  void SetData(STUnitBase& unit) override;
  void Load() override;
  void OnFrame() override;

 private:
  void OnCreate() override;
  bool IsNear() const;
  void OpenSearchUI();
  void HandleCloseSearchUI();

  Handle<STBoxUnit> boxUnit;
  Handle<SceneUI> operationUI;
};
