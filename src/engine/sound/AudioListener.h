#pragma once
#include "engine/nodes/Component.h"

// Where sounds of the world are heard from. One hears at a time: the first that became active.
class AudioListener : public Component {
 public:
  static AudioListener* Active();

  void OnEnable() override;
  void OnDisable() override;
  void OnPause(bool paused) override;
};
extern template ClassInfo& ClassInfo::Of<AudioListener>();
