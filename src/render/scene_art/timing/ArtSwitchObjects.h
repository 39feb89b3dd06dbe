#pragma once
#include "engine/templates/Links.h"

// Switches nodes, once in its life, when its own has been shown for `delay` seconds.
class ArtSwitchObjects : public Component {
 public:
  Links<std::vector<Handle<Node>>> objects{this, "objects"};
  Setting<float> delay{this, "delay"};

  void OnEnable() override { _time = TheClock().time; }
  void OnFrame() override;

 protected:
  explicit ArtSwitchObjects(bool switchesOn) : switchesOn(switchesOn) {}

 private:
  const bool switchesOn;
  bool isDone = false;
  double _time = 0;
};

struct ArtEnableObjects : ArtSwitchObjects {
  ArtEnableObjects() : ArtSwitchObjects(true) {}
};

struct ArtDisableObjects : ArtSwitchObjects {
  ArtDisableObjects() : ArtSwitchObjects(false) {}
};
