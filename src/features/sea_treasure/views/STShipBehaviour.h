#pragma once
#include "features/sea_treasure/views/STObjBehaviourBase.h"
#include "features/sea_treasure/views/STShipEntity.h"
#include "features/union_fight/views/ShipAndWreck.h"

// A ship on the treasure map: she sails on the water, carries a display over her, and sinks.
class STShipBehaviour : public STObjBehaviourBase {
 public:
  explicit STShipBehaviour(const char* headName) : ships(*this, headName), headName(headName) {}

  Setting<Curve> shipDeadCurve{this, "shipDeadCurve"};  // how a wreck fades
  ShipAndWreck ships;

  void PlayDeathAnimation(float duration, Callback<void()> then = {});
  void UpdateHeadSceneUI() override;
  void OnFrame() override;

 protected:
  void LoadShip(int shipId, float scale, Any headArgs);
  virtual void OnClickEntity() {}

 private:
  const char* const headName;
  Handle<SceneUI> sceneHead;
};
