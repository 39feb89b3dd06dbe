/*
 * Joins the hooks of a buff function with the cells and playback of BuffParticles. The hooks
 * decide when to play, and PlayBuffCell puts a cell on the buff's unit. The two subclasses keep
 * this frame and change what is read and what a mount plays.
 */
#pragma once
#include "battle/buffs/BuffParticles.h"
#include "battle/buffs/IBuffFunction.h"

class BuffParticleFunction : public BuffFunctionOf<BuffFunctionType::Particle>, public BuffParticles {
 public:
  void OnBuffInit(IBuff& owner) override;
  void OnBuffMount() override { PlayComing(); }
  void OnBuffUnmount() override { PlayGoing(); }
  void OnBuffEffect() override { PlayAll(BuffParticleType::BUFF_EFFECT); }
  float GetBuffOnDuration() const override { return GetBuffOnParticleDuration(); }
  float GetBuffOffDuration() const override { return GetBuffOffParticleDuration(); }

 protected:
  virtual void ReadCells();
  ParticleObj* PlayBuffCell(const BuffParticleCell& buffCell) override { return buffCell.PlayBuffParitcle(mounter()); }
};

// One lasting effect for each number of stacks; the last serves for more.
class BuffGroupParticleFunction : public BuffFunctionOf<BuffFunctionType::GroupParticle, BuffParticleFunction> {
 public:
  void OnBuffMount() override { Refresh(); }
  // Stacks may remain: from 3 down to 2, the effect for 2 takes over.
  void OnBuffUnmount() override { Refresh(); }

 private:
  void ReadCells() override;
  void Refresh();
};

// Shows the number that the server has rolled.
class BuffRandomDiceFunction : public BuffFunctionOf<BuffFunctionType::RandomDice, BuffParticleFunction> {
 public:
  void OnBuffMount() override;

 private:
  void ReadCells() override;

  // Empty until ReadCells has run; OnBuffMount reads it without a check, so init has to come
  // first.
  std::optional<BuffParticleCell> diceParticleCell;
};
