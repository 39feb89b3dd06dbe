#pragma once
#include "assets/load_events/BundleLoadEvent.h"

class Node;

// A particle effect. A device with little memory keeps no copies of it: there it hands out the template itself, and
// each user makes a copy of its own.
class ParticleLoadEvent : public LoadEventOf<LoadEventType::PARTICLE, BundleLoadEvent, int> {
 public:
  using LoadEventOf::LoadEventOf;
  static bool IsValid(int particleId) { return particleId > 0; }
  int GetParticleId() const { return std::get<0>(arguments); }

  Node* SpawnParticle();
  void UnSpawnParticle(Node* effect);  // gives back the event too, with the last copy of a template

 private:
  std::vector<Resource> Resources() override;

  std::string particleRes, path;
  bool isShared = false;
  int refCount0 = 0;  // times that the template was handed out
};
