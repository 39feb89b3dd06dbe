#pragma once
#include "engine/nodes/Component.h"

class LoadEventManager;
class ModelRenderKit;
class SailorAnimation;
struct TableSailorModel;

// One model of a unit, from its loading until it goes back to its pool.
class ModelCell : public Component {
 public:
  static std::string AssetPath(const TableSailorModel& row, std::string_view suffix);  // "Models/crab/crab_c"

  void Init(const TableSailorModel& row);
  void Load();
  void OnLoadResourceComplete();
  void Clear();

  // Without a model: none, and nothing.
  SailorAnimation* GetAnimationCtrl() const;
  ModelRenderKit* GetModelRenderKit() const;
  void ResetModelCellScale();
  void SetModelCellScale();
  void ResetModelBlendShape();

  virtual void OnSpecialCameraOn();  // its shots are made for models of scale 1
  void OnSpecialCameraOff();

  const TableSailorModel* dictModel = nullptr;
  int modelId = 0;
  float modelScale = 1;
  bool isMainModel = false, isSpecialCameraOn = false;
  Handle<Node> model, skillAniMounter;
  Handle<Node> reflectObj;  // of a huge model: bare bones at the size at which it is seen, for effects

 private:
  virtual LoadEventManager& Loads() const;
  virtual Vec3 ReflectionPlace() const;
  void SpawnModel();
  void SpawnReflection();
  void SpawnCloseUpRig();

  Handle<ModelRenderKit> kit;
  Handle<SailorAnimation> animation;
  Handle<Component> collider;
};
