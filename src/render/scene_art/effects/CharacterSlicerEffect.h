#pragma once
#include "engine/templates/Ui.h"
#include "render/scene_art/effects/SkinnedMeshRendererSliceSystem.h"

// Whenever it is shown, it cuts the character three levels above it to pieces, and makes it whole again afterwards.
class CharacterSlicerEffect : public Component {
 public:
  void PlaySliceEffect();
  void CleanUp();

  Setting<std::vector<SliceEffectData>> EffectList{this, "EffectList"};
  Setting<float> RevertTime{this, "RevertTime", 4.f};

  void OnEnable() override { m_hasInvokePlaying = false; }
  void OnFrame() override;
  void OnDestroy() override { EndRun(); }

 private:
  Node* Character() const;
  void EndRun();

  std::optional<SkinnedMeshRendererSliceSystem> slicerSystem;
  bool m_hasInvokePlaying = false;
};
