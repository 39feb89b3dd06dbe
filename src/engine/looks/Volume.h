#pragma once
#include "engine/looks/VolumeComponent.h"
#include "engine/templates/Ui.h"

// A profile of looks that holds for the whole scene. Volumes of a higher priority have the last word.
class Volume : public Component {
 public:
  float Weight() const { return weight; }
  void SetWeight(float value) { weight = std::clamp(value, 0.f, 1.f); }
  float Priority() const { return priority; }
  void SetPriority(float value) { priority = value; }
  std::vector<std::shared_ptr<VolumeComponent>> profile;

  // What all active volumes together say of a T: `Volume::Blended<Fog>()->enabled`.
  template <class T>
  static std::unique_ptr<T> Blended() {
    auto result = std::make_unique<T>();
    for (const Volume* volume : Active()) {
      for (const auto& component : volume->profile) {
        if (const auto* said = dynamic_cast<const T*>(component.get())) result->BlendWith(*said, volume->weight);
      }
    }
    return result;
  }

 private:
  static std::vector<const Volume*> Active();

  Setting<float> weight{this, "weight", 1.f}, priority{this, "priority"};
};
extern template ClassInfo& ClassInfo::Of<Volume>();
