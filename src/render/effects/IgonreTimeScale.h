#pragma once
#include "engine/nodes/Component.h"

class Animator;
class ClipList;
class Particles;

// Lets the effects and animations of a node, and those below it, go on in real time while the game's time is slowed.
class IgonreTimeScale : public Component {
 public:
  void Init();  // from here on, for what is there now
  void DisEnable() { isEnable = false; }

  void OnFrame() override;

 private:
  bool isEnable = true;
  float m_progressTime = 0;
  std::vector<Handle<Particles>> m_particles;
  std::vector<Handle<Animator>> m_animators;
  std::vector<Handle<ClipList>> m_animations;
};
