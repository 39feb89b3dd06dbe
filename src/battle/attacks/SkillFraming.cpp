/*
 * Gathers what the camera has to show for a skill: the caster with its followers, the units hit,
 * the area's empty places, and the position and size of caster and main target.
 * GenerateDoSkillArgs fills in the skill's own settings and AddTargets adds what the record aims
 * at. SkillCast uses PositionItemOf again when it refocuses.
 */
#include "battle/attacks/SkillFraming.h"

#include "battle/exports/FightSkillExport.h"
#include "battle/packages/AttackPackage.h"
#include "battle/skills/BattleHeroSkill.h"
#include "battle/units/actors/ActorCell.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHeroFollower.h"
#include "render/models/ModelRenderKit.h"

namespace {
BattleBlockSolt BlockUnder(const BattleHero& unit) { return {unit.fPosition.ToFPId(), unit.camp}; }

// The units that it touches within its area, and the places of the area that are left over.
void AddTargets(DoSkillArgs& args, const AttackPackage& package, const FightSkillExport& record) {
  std::vector<BattleBlockSolt> area = package.preferBlocks;
  // Takes the caster's place out first, so that the caster is neither listed as a target nor
  // leaves an empty place.
  std::erase(area, BlockUnder(*package.source));
  std::vector<BattleHero*> touched;
  for (const auto& each : record.allExports) {
    const auto* aimed = each->As<FightTargetExport>();
    BattleHero* unit = aimed ? Battlefield::Unit(aimed->target) : nullptr;
    // A unit counts once however many exports aim at it. With an area of three places and two
    // exports on one unit in it, the result is one unit and two places.
    if (!unit || std::ranges::count(touched, unit) > 0 || std::ranges::count(area, BlockUnder(*unit)) == 0) continue;
    touched.push_back(unit);
    args.targets.push_back(unit->GetModelItem());
    for (const BattleHeroFollower* follower : unit->curFollowers) {
      if (follower && follower->IsBindInModel()) args.targets.push_back(follower->GetModelItem());
    }
  }
  // Waits until the loop is done, because the test above needs the whole area.
  for (const BattleHero* unit : touched) std::erase(area, BlockUnder(*unit));
  for (const BattleBlockSolt& block : area) args.blocks.push_back(block.GetBlockItem());
}
}

DoSkillArgs SkillFraming::GenerateDoSkillArgs(const AttackPackage& package, const FightSkillExport& record,
                                              Vec3 castersPlace) {
  const BattleHeroSkill& skill = *package.sourceSkill;
  const BattleHero& caster = *package.source;
  DoSkillArgs args{.cameraShowType = SkillCameraEnum{skill.GetSkillCameraShowType()},
                   .source = caster.GetModelItem(),
                   .targets = FollowersInPicture(caster),
                   .heightFixValue = skill.GetSkillCameraHeightFixValue(),
                   .aboutFixValue = skill.GetSkillCameraAboutFixValue(),
                   .updownFixValue = skill.GetSkillCameraUpdownFixValue(),
                   .isCameraFix = !skill.IsCameraDynamic(),
                   .posItems = {PositionItemOf(caster, castersPlace)}};
  if (const BattleHero* target = package.mainTarget) {
    args.posItems.push_back(PositionItemOf(*target, target->node.Position()));
  }
  AddTargets(args, package, record);
  return args;
}

std::vector<ModelItem> SkillFraming::FollowersInPicture(const BattleHero& caster) {
  std::vector<ModelItem> items;
  for (const BattleHeroFollower* follower : caster.curFollowers) {
    // Wider than the rule for targets, whose followers come in only when bound into the model.
    if (follower && (follower->IsBindInModel() || follower->IsInvolvedByCameraWhenSkillCast())) {
      items.push_back(follower->GetModelItem());
    }
  }
  return items;
}

PositionItem SkillFraming::PositionItemOf(const BattleHero& unit, Vec3 worldPosition) {
  const ModelRenderKit* kit = unit.GetModelRenderKit();
  PositionItem item;
  item.worldPosition = worldPosition;
  // The width is a diameter: a radius of 0.5 gives 1. The kit's height is scaled by its node, so 2
  // at a scale of 1.5 gives 3; without a kit the actor's own measures serve.
  item.width = 2 * (kit ? kit->ModelRaidus() : unit.sailorActor->Radius());
  item.height = kit ? kit->ModelHeight() * kit->node.LocalScale().y : unit.sailorActor->Height();
  return item;
}
