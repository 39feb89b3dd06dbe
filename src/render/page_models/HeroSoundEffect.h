#pragma once
#include "engine/nodes/Component.h"

// Answers each tap on a hero with one of his lines, never the same one twice in a row.
class HeroSoundEffect : public Component {
 public:
  void PlaySound(int heroId);  // only says whose lines they are
  bool HasLines() const { return !_sounds.empty(); }

  void OnClick(PointerEvent& event) override;

 private:
  int _heroId = 0;
  std::vector<std::string> _sounds;  // the one played last in front
};
