#pragma once
#include "render/page_models/UIModelKit.h"

// Shows a ship at a place of a scene, or on a page. It moves at the player's pace, whatever the game's time does.
//   ship->SetModel(row.ModelRes, *berth);
class ShipModelKit : public UIModelKit {
 public:
  void SetModel(std::string_view res, Node& parent, std::string_view modelAniType = "_town");
  void ChangeModelTrans(Node& trans);  // a model that is shown moves along
  void ClearModel();                   // and leaves the place
  void SetModeTransAngle(float angle) { defaultAngleY = angle; }
  Animator* ModelAnimator() const;
  void AddReflectionCompoment();

  void OnFrame() override;
  void OnDestroy() override;

 private:
  void KeepNormalPace();  // the model may serve others next

  float timeScale = -1;
  Handle<Animator> animator;  // that runs at the pace for it
};
extern template ClassInfo& ClassInfo::Of<ShipModelKit>();
