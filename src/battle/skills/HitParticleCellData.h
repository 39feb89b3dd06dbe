#pragma once
#include <span>

#include "battle/presentation/ParticleCellData.h"

struct TableBuffView;
struct TableSailorSkillRelease;

// The effect of a hit, and where it shows.
struct HitParticleCellData : ParticleCellData {
  HitParticleCellData() = default;
  explicit HitParticleCellData(const TableSailorSkillRelease& dictData);
  explicit HitParticleCellData(const TableBuffView& dictData);
  void RandomParticleId();

  bool isGloabl = false;  // at a camp's centre, not on the unit
  std::span<const int> hitParticles;

 private:
  HitParticleCellData(int id, int type, std::string_view bone, std::string_view offset);
};
