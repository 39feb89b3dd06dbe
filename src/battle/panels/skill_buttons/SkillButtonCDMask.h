#pragma once
#include "engine/widgets/Image.h"

// The short shadow that sweeps off a button when another one was pressed.
class SkillButtonCDMask : public Component {
 public:
  void Play();
  void Hide() { node.SetActive(false); }
  void OnFrame() override;

 private:
  Needs<Image> mask{this};
  Setting<float> duration{this, "duration", 0.3f};
  float process = 0;
};
