#pragma once
#include "engine/nodes/Component.h"
#include "render/page_models/HeldAsset.h"

class Animator;

// Loads a prop that moves, such as the chest of a mini-game. The caller places the model and owns it.
class SimpleModelKit : public Component {
 public:
  using Result = Callback<void(bool success, Node* model)>;

  void LoadSimpleModel(int simpleModelId, Result callback);
  void PlayAnimation(std::string_view animName, float speed);
  void PlayAnimationSpeed(float speed);
  void ExcuteCallback(bool result, Node* model) { std::exchange(loadResult, {})(result, model); }

  Handle<Node> modelObject;
  int mSimpleModelId = 0;

  void OnDestroy() override;

 private:
  Routine Load(std::string mSimpleModelRes, std::string mSimpleAnimRes);

  HeldAsset modelAsset, controllerAsset;
  Handle<Animator> mAnimator;
  Result loadResult;
  Running loading;
};
