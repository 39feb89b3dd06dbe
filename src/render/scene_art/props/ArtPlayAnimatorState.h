#pragma once
#include "engine/templates/Ui.h"
#include "render/scene_art/props/ArtVisibilityProbe.h"

// Once its model is seen it plays `waitState`, and after `delay` seconds in view fades into `state`.
class ArtPlayAnimatorState : public Component {
 public:
  void AttachProbe(ArtVisibilityProbe& probe);
  void DetachProbe(ArtVisibilityProbe& probe);

  Setting<std::string> state{this, "state"}, waitState{this, "waitState"};
  Setting<float> tranDuration{this, "tranDuration", 0.5f}, delay{this, "delay"};

  void OnStart() override;
  void OnFrame() override;
  void OnDestroy() override;

 private:
  void Appear() { _visible = true; }
  void Vanish() { _visible = false; }
  void FadeTo(const std::string& next, float seconds) const;

  Handle<ArtVisibilityProbe> _probe;
  float _delayTimer = 0;
  bool _visible = false, _waitStatePlayed = false, _statePlayed = false;
};
