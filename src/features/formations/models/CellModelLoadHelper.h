#pragma once
#include "assets/load_events/LoadEventManager.h"
#include "base/maths/Vectors.h"

class ModelLoadEvent;
class ModelRenderKit;
class SailorAnimation;

// Puts a hero's model into a cell of a list or grid, and takes it out again:
//   CellModelLoadHelper model{*modelTransform, loadEvents, "ladder", {this, &X::OnLoaded}, true};
//   model.SetData(heroId, fashionId);  model.LoadModel();        ... in each frame: model.Update();
// The owner unloads it before its load events go.
class CellModelLoadHelper {
 public:
  CellModelLoadHelper(Node& anchor, LoadEventManager& loadEvents, std::string animationSet,
                      Callback<void()> onModelLoadComplete = {}, bool needCapsuleCollider = false);

  void SetData(int heroId, int fashionId);
  void LoadModel();  // whoever is wanted now; the model stays if it is the same
  void UnloadModel();
  void Update();
  void UpdateModel(int modelId, Node* model);  // one that two cells have exchanged

  void SetModelOffset(const Vec3& position, const Vec3& scale, const Vec3& angles);
  void SetModelAngle(const Vec3& angles);
  void SetModelScale(const Vec3& scale);
  void ResetModelLayer(int layer);
  void SetTransparency(float value);
  void SetModelSkilBlackList(std::vector<std::string> partNames) { hiddenParts = std::move(partNames); }
  void SetOnLoadComplete(Callback<void()> action) { onLoaded = std::move(action); }

  void PlayAnim(std::string_view name);
  void PlayCrossFadeAnim(std::string_view name, float normalizedTime, float fadeTime);
  void PlayAnimatorSpeed(float speed);
  float GetAnimtionTime(std::string_view name) const;
  bool IsCanPlayAnim() const;

  int ModelId() const { return modelId; }  // asked for or shown; 0: none
  Node* Model() const { return model; }

 protected:
  void Load(int wantedModel);

 private:
  ModelLoadEvent* Event() const;
  void Spawn();
  void SetUp();
  void ApplyTransparency();

  Handle<Node> anchor, model;
  Handle<LoadEventManager> loadEvents;
  Handle<SailorAnimation> animation;
  Handle<ModelRenderKit> renderKit;
  std::string animationSet;
  Callback<void()> onLoaded;
  std::vector<std::string> hiddenParts;
  Vec3 position, scale = Vec3::one, angles{0, 45, 0};
  float transparency = 1;
  int heroId = 0, fashionId = 0, modelId = 0, layer = 0;
  bool hasCollider = false;
};
