#pragma once
#include "engine/nodes/Component.h"

class Material;
enum class DamageAreaType;

// Fills the warning on the ground while a boss prepares its blow: a circle grows, a rectangle is swept.
class BossWarningEffectSlider : public Component {
 public:
  void StartInit(DamageAreaType type);
  void UpdateSlider(float perValue);  // 0 to 1
  void ResetData();
  void TestMaterial(float value);

 private:
  Handle<Node> contrTarget;
  DamageAreaType sliderType{};
  Vec3 originScale;
  std::shared_ptr<Material> material;
};
