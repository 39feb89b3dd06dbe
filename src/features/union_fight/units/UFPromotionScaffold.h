#pragma once
#include "engine/templates/Ui.h"
#include "render/page_models/HeldAsset.h"

class Animator;
class CommonEffect;

// The scaffold around a fortress that is built up into another kind. It lies on the root of the fortress's model.
class UFPromotionScaffold : public Component {
 public:
  void Build();  // it rises, and then the work goes on
  void GoOn();
  void Fail();  // it collapses
  void Hide();
  void EndEffect();

  void OnDestroy() override;

 private:
  Routine Raise();
  bool Stand(const std::string& stem);
  void Play(std::string_view state) const;

  HeldAsset modelAsset, controllerAsset;
  Handle<Node> scaffold;  // made once
  Handle<Animator> animator;
  std::shared_ptr<CommonEffect> working;
  Running raising;
};
