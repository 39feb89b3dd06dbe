/*
 * Takes one effect through its statuses, one step for each Tick: ask for the particle, wait, show
 * it, then give it back and report. The table row found at construction decides whether it starts
 * at Begin or at Error. End and Error both lead to Complete, so the completion listener hears of
 * failures too.
 */
#include "battle/entrance/FeatureEffect.h"

#include "assets/load_events/LoadEventManager.h"
#include "assets/load_events/ParticleLoadEvent.h"
#include "battle/presentation/ParticleCell.h"
#include "battle/units/Battlefield.h"
#include "queries/TableFeatureEffectBlo.h"

// The status is chosen from m_featureEffect, so that field must stay declared ahead of m_status.
FeatureEffect::FeatureEffect(int id, FightCampEnum camp, Node& anchor, Listener onPlay, Listener onComplete)
    : m_camp(camp),
      m_featureEffect(TableFeatureEffectBlo::GetTableFeatureEffect(id)),
      m_anchorTrans(anchor),
      m_onPlayCallback(std::move(onPlay)),
      m_onCompleteCallback(std::move(onComplete)),
      m_status(m_featureEffect ? FeatureEffectStatus::Begin : FeatureEffectStatus::Error) {}

int FeatureEffect::GetParticleId() const {
  return m_camp == FightCampEnum::Left ? m_featureEffect->lParticleId : m_featureEffect->rParticleId;
}

void FeatureEffect::Tick(float deltaTime) {
  switch (m_status) {
    case FeatureEffectStatus::Begin:
      m_loadEvent = Battlefield::Loads().SendEvent<ParticleLoadEvent>(GetParticleId());
      m_status = FeatureEffectStatus::Loading;
      return;
    case FeatureEffectStatus::Loading:
      // Loading and delay run side by side: with a delay of 1 second and a load of 3, it shows
      // after about 3. Until the load is over, this is tried again at each tick.
      if ((elapsedTime += deltaTime) >= m_featureEffect->delay) PlayByLoaded();
      return;
    case FeatureEffectStatus::Playing:
      if ((elapsedTime += deltaTime) >= m_featureEffect->duration) m_status = FeatureEffectStatus::End;
      return;
    case FeatureEffectStatus::End:
    case FeatureEffectStatus::Error: return Complete();
    case FeatureEffectStatus::None: return;
  }
}

void FeatureEffect::PlayByLoaded() {
  // Only a load still under way waits here. A failed one goes on, so the effect cannot stay in
  // Loading for ever.
  if (m_loadEvent && !m_loadEvent->IsLoadComplete() && !m_loadEvent->IsLoadFailed()) return;
  m_resObj = m_loadEvent ? ParticleCell::OwnCopyOf(*m_loadEvent, *m_anchorTrans) : nullptr;
  m_status = m_resObj ? FeatureEffectStatus::Playing : FeatureEffectStatus::Error;
  if (!m_resObj) return;
  Battlefield::Put(*m_resObj, *m_anchorTrans, {m_featureEffect->posX, m_featureEffect->posY, m_featureEffect->posZ});
  // The same counter now measures the duration, which must not include the time spent waiting.
  elapsedTime = 0;
  m_onPlayCallback(m_resObj.Get());
}

void FeatureEffect::Complete() {
  if (m_loadEvent) {
    if (m_resObj) {
      m_loadEvent->UnSpawnParticle(m_resObj);
    } else {
      m_loadEvent->Unload();
    }
  }
  // The status is set before the listener runs, so IsComplete already holds inside it.
  m_status = FeatureEffectStatus::None;
  m_onCompleteCallback(nullptr);
}
