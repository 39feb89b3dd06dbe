#pragma once
#include <string>

#include "battle/BattleDisplay.h"

class BattleHero;
class ParticleObj;

enum class BuffParticleType { BUFF_LAST, BUFF_ON, BUFF_OFF, BUFF_EFFECT };
enum class BuffParticleMountType { single_world, single, self_camp_base, enemy_camp_base, center };

// One effect of a buff: when it plays, and where.
struct BuffParticleCell {
  BuffParticleCell(BuffParticleType when, BuffParticleMountType where, int particleId, std::string_view bone = {},
                   Vec3 offset = {});
  // As a row writes it: the bones "roota" and "rootb" are the top and the middle of the unit.
  static BuffParticleCell OfRow(int when, int where, int particleId, std::string_view bone, std::string_view offset);

  static int GetParticleDefaultLayer(int particleId);
  bool IsOnUnit() const;
  Vec3 GetOffset(const BattleHero* hero) const;
  ParticleObj* PlayBuffParitcle(BattleHero& target) const;
  ParticleObj* PlayAtCamp(FightCampEnum bearers) const;  // none unless it belongs at a camp's centre

  BuffParticleType buffParticleType;
  BuffParticleMountType buffMountParticleType;
  int particleId;
  std::string boneName;
  Vec3 offset;
  float raisedBy = 0;  // in heights of the unit
  bool isLoop = false;
  float lastTime = 0;
};
