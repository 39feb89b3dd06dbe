#pragma once
#include "features/war_chess/units/WCEntityBase.h"

class WCBehaviourGrid;

// What lies on a cell. Its collider is the cell, for rays.
class WCEntityGrid : public WCEntityBase {
 public:
  void SetData(WCBehaviourGrid& cell);
  WCBehaviourGrid* GetUnitGrid() const { return unit; }
  void SetEffecctId(int id) { effectId = id; }
  void SetSceneResourceId(int id) { sceneResourceId = id; }

  void Load();
  void LoadModel(std::string path);
  void UnLoad() override;
  void PlayAnimator(std::string name);  // once the model is there
  void UnLoadSceneModel();

 private:
  Routine LoadAndShow(std::string path);
  Routine WaitPlayAni(std::string name);

  Handle<WCBehaviourGrid> unit;
  int effectId = 0;
  int sceneResourceId = 0;  // of the decoration that blocks this cell
  Running playing;
};
extern template ClassInfo& ClassInfo::Of<WCEntityGrid>();
