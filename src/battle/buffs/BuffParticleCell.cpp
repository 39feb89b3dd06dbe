/*
 * Describes one effect of a buff and plays it at the spot its mount type names: on the unit, at
 * the centre of a camp or at a fixed place in the battle. OfRow translates the values of a row
 * into such a cell, and PlayBuffParitcle picks the way to play it. Away from a unit, nothing plays
 * and null comes back while there is no battle.
 */
#include "battle/buffs/BuffParticleCell.h"

#include "battle/flow/BattleViewCtrl.h"
#include "battle/presentation/ViewPositionCalc.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "queries/TableParticleBlo.h"

BuffParticleCell::BuffParticleCell(BuffParticleType when, BuffParticleMountType where, int particleId,
                                   std::string_view bone, Vec3 offset)
    : buffParticleType(when), buffMountParticleType(where), particleId(particleId), boneName(bone), offset(offset) {
  // Without a row the effect counts as not looping, with a time of 0.
  if (const auto* row = TableParticleBlo::GetTableParticle(particleId)) {
    isLoop = row->IsLoop > 0;
    lastTime = static_cast<float>(row->Duration);
  }
}

BuffParticleCell BuffParticleCell::OfRow(int when, int where, int particleId, std::string_view bone,
                                         std::string_view offset) {
  BuffParticleCell cell(BuffParticleType{when}, BuffParticleMountType{where}, particleId, {},
                        Battlefield::VectorOf(offset));
  if (!cell.IsOnUnit()) return cell;
  // These two names become a lift from "root": for "rootb", a unit of height 2 and an offset of
  // 0.1 upwards, GetOffset gives 0.5 * 2 + 0.1 = 1.1.
  cell.raisedBy = bone == "roota" ? 1 : bone == "rootb" ? 0.5f : 0;
  cell.boneName = cell.raisedBy > 0 ? "root" : bone;
  return cell;
}

bool BuffParticleCell::IsOnUnit() const {
  return buffMountParticleType == BuffParticleMountType::single_world ||
         buffMountParticleType == BuffParticleMountType::single;
}

int BuffParticleCell::GetParticleDefaultLayer(int particleId) {
  return TableParticleBlo::IsBuffViewParticleShowInSpecialCamera(particleId) ? layers::SceneParticle
                                                                             : layers::FightBuffParticle;
}

Vec3 BuffParticleCell::GetOffset(const BattleHero* hero) const {
  return hero && raisedBy > 0 ? offset + Vec3::up * (raisedBy * hero->GetHeight()) : offset;
}

ParticleObj* BuffParticleCell::PlayBuffParitcle(BattleHero& target) const {
  const int layer = GetParticleDefaultLayer(particleId);
  if (IsOnUnit()) {
    const bool isBound = buffMountParticleType == BuffParticleMountType::single;
    return target.PlayParticle(particleId, boneName, isBound, GetOffset(&target), false, layer);
  }
  // PlayAtCamp turns down a mount type that is neither camp's, so an unknown value from a row
  // plays nothing.
  if (buffMountParticleType != BuffParticleMountType::center) return PlayAtCamp(target.camp);
  return CurrentBattle() ? CurrentBattle()->PlayParticle(particleId, offset, {}, layer) : nullptr;
}

ParticleObj* BuffParticleCell::PlayAtCamp(FightCampEnum bearers) const {
  const bool isAtOwn = buffMountParticleType == BuffParticleMountType::self_camp_base;
  if (!CurrentBattle() || (!isAtOwn && buffMountParticleType != BuffParticleMountType::enemy_camp_base)) return nullptr;
  const Vec3 centre = ViewPositionCalc::GetCampCenterPosition(isAtOwn ? bearers : CommonMethod::GetOppoCamp(bearers));
  // Mirroring goes by the bearers' side even when the effect stands at the enemy's centre. For
  // bearers on the right, an offset of {2, 0, 1} becomes {-2, 0, 1} and the effect is turned by
  // 180 about the y axis.
  const bool isMirrored = bearers == FightCampEnum::Right;
  const Vec3 place = centre + Vec3{isMirrored ? -offset.x : offset.x, offset.y, offset.z};
  return CurrentBattle()->PlayParticle(particleId, place, {0, isMirrored ? 180.f : 0.f, 0},
                                       GetParticleDefaultLayer(particleId));
}
