#pragma once
#include "engine/nodes/Component.h"

// A cell that holds one effect of the particle table for as long as that plays. A `ParticleCtrl` places, pools and
// recycles it; the classes below it say how the effect is loaded and made.
class ParticleObj : public Component {
 public:
  bool Init(int id, std::string_view newArgs, int layer);  // false for an id without a row
  virtual void ReuseFromPool(int newDefaultLayer, std::string_view newArgs);
  virtual void OnRecycle();
  virtual bool SupportsPooling() const { return false; }

  void Valid();
  void InValid() { isValid = false; }  // ends it early: its controller takes it back with its next tick
  bool IsValid() const { return isValid; }
  int ParticleId() const { return particleId; }
  bool IsLoop() const { return isLoop; }
  int DefaultLayer() const { return defaultLayer; }

  void OnForceLayerChange(int layer);
  void OnForceLayerReset() { OnForceLayerChange(defaultLayer); }

  void OnFrame() override;

  Handle<Node> particleObj;  // the effect itself, once it is loaded
  float duration = 0, elapsedTime = 0;
  bool isPooled = false;  // it goes into the pool, or sits there

 protected:
  virtual void OnReuseFromPool() {}
  virtual void LoadParticle() {}
  virtual bool IsParticleLoaded() const { return false; }
  virtual Node* SpawnParticle() { return nullptr; }
  virtual bool CheckResource();  // false where the effect will never come
  virtual void SetParticleObj0();
  void ForgetRow();

  int particleId = 0;
  std::string particleResUrl, args;
  bool isLoop = false, isValid = false;
  int defaultLayer = 0, currentLayer = 0;

 private:
  friend class ParticlePlaying;
  int plays = 0;
};

// One play of a cell, for who wants to end it later: it reads as none once the cell plays for somebody else.
class ParticlePlaying {
 public:
  ParticlePlaying() = default;
  ParticlePlaying(ParticleObj& cell) : cell(cell), play(cell.plays) {}
  ParticleObj* Get() const { return cell && cell->plays == play ? cell.Get() : nullptr; }

 private:
  Handle<ParticleObj> cell;
  int play = 0;
};
