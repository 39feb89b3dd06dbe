#pragma once
#include "battle/buffs/BuffParticleCell.h"
#include "render/effects/ParticleObj.h"

// The effects of one buff through its life, be it on a unit or on a camp.
class BuffParticles {
 public:
  virtual ~BuffParticles() = default;

  float GetBuffOnParticleDuration() const { return Longest(BuffParticleType::BUFF_ON); }
  float GetBuffOffParticleDuration() const { return Longest(BuffParticleType::BUFF_OFF); }

  void ClearAllLastBuffParticles();
  void HideBuffLastParticles() { SetLastShown(false); }
  void ShowBuffLastParticles() { SetLastShown(true); }

 protected:
  virtual ParticleObj* PlayBuffCell(const BuffParticleCell& buffCell) = 0;
  void PlayComing();
  void PlayGoing();
  void PlayAll(BuffParticleType type);
  void Play(const BuffParticleCell& cell);  // and keeps it, if it lasts

  std::vector<BuffParticleCell> buffParticleCells;

 private:
  float Longest(BuffParticleType type) const;
  void SetLastShown(bool isShown);

  std::vector<ParticlePlaying> lastBuffObjCache;
};
