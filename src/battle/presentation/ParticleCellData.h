#pragma once
#include <string>

#include "battle/BattleDisplay.h"

// An effect to play on a unit.
struct ParticleCellData {
  Vec3 GetOffset(FightCampEnum camp) const {
    return {camp == FightCampEnum::Right ? _offset.x : -_offset.x, _offset.y, _offset.z};
  }

  int particleId = 0;
  std::string boneName{};
  bool isBindBone = false;
  Vec3 _offset{};  // for the right camp
  Vec3 euler{};
  std::string args{};
};
