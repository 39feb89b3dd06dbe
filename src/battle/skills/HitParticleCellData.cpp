/*
 * Reads from a release row or a buff row which particle a hit shows and where. Both public
 * constructors go through the private one, which splits the type: 1 sets the flag of the base, 2
 * sets isGloabl, and other values set neither.
 */
#include "battle/skills/HitParticleCellData.h"

#include "base/Random.h"
#include "battle/units/Battlefield.h"
#include "tables/TableBuffView.h"
#include "tables/TableSailorSkillRelease.h"

HitParticleCellData::HitParticleCellData(int id, int type, std::string_view bone, std::string_view offset)
    : ParticleCellData{id, std::string(bone), type == 1, Battlefield::VectorOf(offset)}, isGloabl(type == 2) {}

HitParticleCellData::HitParticleCellData(const TableSailorSkillRelease& dictData)
    : HitParticleCellData(dictData.HitParticles.empty() ? 0 : dictData.HitParticles[0], dictData.HitParticleType,
                          dictData.HitParticleBone, dictData.HitParticleOffset) {
  // A view into the row, not a copy, so the row must outlive this cell.
  hitParticles = dictData.HitParticles;
}

HitParticleCellData::HitParticleCellData(const TableBuffView& dictData)
    : HitParticleCellData(dictData.ChangeHitParticleId, dictData.ChangeHitParticleType, dictData.ChangeHitParticleBone,
                          dictData.ChangeHitParticleOffset) {}

// Cells made from a buff row have no list and keep their single id.
void HitParticleCellData::RandomParticleId() {
  if (!hitParticles.empty()) particleId = hitParticles[Random::Int(0, std::ssize(hitParticles))];
}
