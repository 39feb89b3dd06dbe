#pragma once
#include "base/Callback.h"
#include "base/Handle.h"
#include "battle/BattleDisplay.h"

class Node;
class ParticleLoadEvent;
struct TableFeatureEffect;

// One effect of a skill or buff that belongs to no unit: it loads, waits for its delay, and shows for its duration.
class FeatureEffect {
 public:
  using Listener = Callback<void(Node* effect)>;  // none at its completion
  enum class FeatureEffectStatus { None, Begin, Loading, Playing, End, Error };

  FeatureEffect(int id, FightCampEnum camp, Node& anchor, Listener onPlay, Listener onComplete);
  void Tick(float deltaTime);
  bool IsComplete() const { return m_status == FeatureEffectStatus::None; }

 private:
  int GetParticleId() const;
  void PlayByLoaded();
  void Complete();

  FightCampEnum m_camp;
  const TableFeatureEffect* m_featureEffect;
  Handle<Node> m_anchorTrans, m_resObj;
  Listener m_onPlayCallback, m_onCompleteCallback;
  FeatureEffectStatus m_status;
  Handle<ParticleLoadEvent> m_loadEvent;
  float elapsedTime = 0;  // in its status
};
