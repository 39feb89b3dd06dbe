#pragma once
#include "render/effects/ParticleObj.h"

class LoadEventManager;
class ParticleLoadEvent;

// An effect in a battle. All cells of one effect share the battle's load of it.
class ParticleCell : public ParticleObj {
 public:
  static Node* OwnCopyOf(ParticleLoadEvent& loaded, Node& parent);  // also where the load keeps no pool
  void OnRecycle() override;

 protected:
  void LoadParticle() override;
  bool IsParticleLoaded() const override;
  Node* SpawnParticle() override;
  bool CheckResource() override;

 private:
  virtual LoadEventManager& Loads() const;

  Handle<ParticleLoadEvent> loadEvent;
};

// Shows the number that it is played with: that of a die.
class NumParticleCell : public ParticleCell {
 protected:
  void SetParticleObj0() override;
};
