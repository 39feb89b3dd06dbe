#pragma once
#include "features/auto_chess/actors/ActorCmpt.h"

class Animator;

enum class ActorDisplayShowType { NORMAL, UI, PLOT };

struct ModelConfig {
  int ModelID = 0;
  float CapsuleHeight = 0;
};

// What an actor looks like. Whoever loads its model hands it over here.
class ActorDisplayCmpt : public ActorCmpt {
 public:
  std::optional<ModelConfig> modelConfig;
  Handle<Node> modelGo;
  ActorDisplayShowType showType = ActorDisplayShowType::NORMAL;

  void RefershStaticDummyPos() const;  // to the size of the model
  ::Animator* TryGetEnjinAnimator() const;
};
