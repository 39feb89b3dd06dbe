/*
 * Gets a battle effect through a load event found by its particle id. LoadParticle finds or sends
 * the event, CheckResource and IsParticleLoaded follow its state, and SpawnParticle takes a node
 * from it. OnRecycle gives the node back and drops the event.
 */
#include "battle/presentation/ParticleCell.h"

#include "assets/load_events/LoadEventManager.h"
#include "assets/load_events/ParticleLoadEvent.h"
#include "base/Parse.h"
#include "battle/units/Battlefield.h"
#include "data/common/DeviceMemory.h"
#include "engine/text/Text.h"

static void StartIfIdle(ParticleLoadEvent& load) {
  if (load.GetLoadEventState() == LoadEventBase::LoadEventState::None) load.Load();
}

Node* ParticleCell::OwnCopyOf(ParticleLoadEvent& loaded, Node& parent) {
  Node* effect = loaded.SpawnParticle();
  // With low memory the cell gets a copy under the given parent instead of the node that the load
  // handed out.
  return effect && CommonMethod::IsLowMemoryDevice() ? &Copy(*effect, &parent) : effect;
}

LoadEventManager& ParticleCell::Loads() const { return Battlefield::Loads(); }

void ParticleCell::LoadParticle() {
  LoadEventManager& loads = Loads();
  loadEvent = loads.GetLoadEvent<ParticleLoadEvent>(particleId);
  if (loadEvent) return StartIfIdle(*loadEvent);
  loadEvent = loads.SendEvent<ParticleLoadEvent>(particleId);
}

bool ParticleCell::CheckResource() {
  if (loadEvent && loadEvent->IsLoadFailed()) return false;
  if (loadEvent) StartIfIdle(*loadEvent);
  return ParticleObj::CheckResource();
}

bool ParticleCell::IsParticleLoaded() const { return loadEvent && loadEvent->IsLoadComplete(); }
Node* ParticleCell::SpawnParticle() { return loadEvent ? OwnCopyOf(*loadEvent, node) : nullptr; }

void ParticleCell::OnRecycle() {
  ForgetRow();
  // The pointer is emptied first, and the event is let go last because the node goes back through
  // it.
  Node* effect = std::exchange(particleObj, nullptr);
  if (effect && loadEvent) loadEvent->UnSpawnParticle(effect);
  loadEvent = nullptr;
}

void NumParticleCell::SetParticleObj0() {
  ParticleCell::SetParticleObj0();
  if (auto* label = particleObj ? particleObj->GetBelow<Text>(true) : nullptr) {
    // Args that don't parse as a whole number show 0.
    label->SetMain(text::Parse<int>(args).value_or(0));
  }
}
