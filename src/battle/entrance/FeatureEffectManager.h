#pragma once
#include "battle/entrance/FeatureEffect.h"
#include "engine/nodes/Component.h"

// Runs the effects that fill the whole battle, in real time. They lie below its node, at the field's centre.
class FeatureEffectManager : public Component {
 public:
  static FeatureEffectManager& Instance();  // of the running battle, and gone with it

  // Nothing for an id of 0 or less. An effect that cannot be shown still completes.
  void PlayFeatureEffect(int featureEffectId, FightCampEnum camp, FeatureEffect::Listener onPlayCallback = {},
                         FeatureEffect::Listener onCompleteCallback = {});
  static bool IsSkillBeforePlay(int featureEffectId);  // the skill waits for it

  void OnFrame() override;

 private:
  std::vector<std::unique_ptr<FeatureEffect>> m_featureEffects;
};
