#pragma once
#include "battle/units/actors/ModelCell.h"

// One model of the hero on show. It keeps its size in a close-up.
class SceneModelCell : public ModelCell {
 public:
  void OnSpecialCameraOn() override { isSpecialCameraOn = true; }

 private:
  LoadEventManager& Loads() const override;
  Vec3 ReflectionPlace() const override;
};
