/*
 * Keeps the running effects in a list on a node below the battlefield's centre, ticks them on each
 * frame and drops those that are complete. A request only adds to the list; loading starts with
 * the effect's first tick.
 */
#include "battle/entrance/FeatureEffectManager.h"

#include "base/Clock.h"
#include "battle/units/Battlefield.h"
#include "queries/TableFeatureEffectBlo.h"

FeatureEffectManager& FeatureEffectManager::Instance() {
  // Nothing is remembered between calls, so a new centre gets a manager of its own.
  Node* anchor = Battlefield::Centre().Find("FeatureEffects");
  return (anchor ? *anchor : MakeNode("FeatureEffects", &Battlefield::Centre())).GetOrAdd<FeatureEffectManager>();
}

void FeatureEffectManager::PlayFeatureEffect(int featureEffectId, FightCampEnum camp,
                                             FeatureEffect::Listener onPlayCallback,
                                             FeatureEffect::Listener onCompleteCallback) {
  if (featureEffectId <= 0) return;
  m_featureEffects.push_back(std::make_unique<FeatureEffect>(featureEffectId, camp, node, std::move(onPlayCallback),
                                                             std::move(onCompleteCallback)));
}

bool FeatureEffectManager::IsSkillBeforePlay(int featureEffectId) {
  const auto* row = TableFeatureEffectBlo::GetTableFeatureEffect(featureEffectId);
  return row && row->isSkillBefore == 1;
}

// An effect added by a listener gets its first tick in the same pass, as the size is read anew
// each time. The list holds pointers, so the effect being ticked stays put when the list grows.
// Erasing waits until after the loop, or the indices would shift.
void FeatureEffectManager::OnFrame() {
  // By index, since a listener may start another.
  for (size_t i = 0; i < m_featureEffects.size(); ++i) m_featureEffects[i]->Tick(TheClock().unscaledDelta);
  std::erase_if(m_featureEffects, std::mem_fn(&FeatureEffect::IsComplete));
}
