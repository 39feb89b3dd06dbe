#include "engine/looks/Volume.h"

#include "engine/templates/Class.h"

static Class<Volume> volumeEntry{"Volume"};

AnyVolumeParameter::AnyVolumeParameter(VolumeComponent* owner, bool overridden) : overridden(overridden) {
  owner->parameters.push_back(this);
}

void VolumeComponent::BlendWith(const VolumeComponent& other, float weight) {
  for (size_t i = 0; i < parameters.size(); ++i) {
    if (other.parameters[i]->overridden) parameters[i]->BlendWith(*other.parameters[i], weight);
  }
}

std::vector<const Volume*> Volume::Active() {
  std::vector<const Volume*> active;
  for (const Volume* volume : FindAll<Volume>()) {
    if (volume->Enabled()) active.push_back(volume);
  }
  std::ranges::stable_sort(active, {}, &Volume::Priority);
  return active;
}

template ClassInfo& ClassInfo::Of<Volume>();
