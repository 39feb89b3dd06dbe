#pragma once
#include "engine/looks/Particles.h"
#include "engine/templates/Links.h"

// Lets particles rise from the largest skin of the model that they hang on.
class WrapSkinParticleSystem : public Component {
 public:
  Links<std::vector<Handle<Particles>>> ps{this, "ps"};

  void OnEnable() override;
  void OnDisable() override { Bind(nullptr); }

 private:
  void Bind(SkinnedRenderer* skin);
};

// The same from skins that it names.
class WrapSkinParticleSystemEx : public Component {
 public:
  struct WrapSkinInfo {
    std::string skinName{};
    std::vector<Handle<Particles>> ps{};  // up to the first empty one
  };
  Links<std::vector<WrapSkinInfo>> info{this, "info"};

  void OnEnable() override;
  void OnDisable() override;

 private:
  static void Bind(const WrapSkinInfo& wrap, SkinnedRenderer* skin);
};
