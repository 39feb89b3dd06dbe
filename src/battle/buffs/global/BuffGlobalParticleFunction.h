#pragma once
#include "battle/buffs/BuffParticles.h"

class GlobalBuff;
struct TableBuffViewGlobal;

// All that shows of a camp's buff: effects at the centre of that camp, or of the other.
class BuffGlobalParticleFunction : public BuffParticles {
 public:
  BuffGlobalParticleFunction(const GlobalBuff& ownBuff, const TableBuffViewGlobal& dictData);

  void OnBuffMount() { PlayComing(); }
  void OnBuffUnmount() { PlayGoing(); }
  void OnBuffEffect() { PlayAll(BuffParticleType::BUFF_EFFECT); }

 private:
  ParticleObj* PlayBuffCell(const BuffParticleCell& buffCell) override;

  const GlobalBuff& ownBuff;
};
