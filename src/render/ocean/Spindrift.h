#pragma once
#include "render/ocean/SpindriftManager.h"

// Leaves foam behind its node while that moves or turns, in a scene that has a `SpindriftManager`.
class Spindrift : public Component {
 public:
  void SetToPlayer() {}
  size_t MarkCount() const { return spindriftList.size(); }

  void OnStart() override;
  void OnFrame() override;
  void OnDisable() override;

 private:
  bool HasMoved() const;
  void Emit();

  std::vector<SpindriftManager::Mark> spindriftList;
  Vec3 lastPosition;
  Quat lastRotation;
  double lastUpdateTime = 0;
};
