#pragma once
#include "engine/templates/Ui.h"

// Plays the art tweens of one group from their beginning, each time that its node is shown.
class ArtPlayTweenOnEnable : public Component {
 public:
  Setting<int> tweenGroup{this, "tweenGroup"};
  Setting<bool> includeChildren{this, "includeChildren"};  // hidden ones too

  void PlayTween();
  void OnEnable() override { PlayTween(); }
};
