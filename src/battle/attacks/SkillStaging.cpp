/*
 * Carries out the staging of one skill over its running time and undoes it at the end. The
 * constructor loads the timed cues and at once places friends and deals with foes in the view;
 * Update then takes the cues that have come due, and End restores the field. The three caches
 * record the units touched, so that only those are put back, and each is emptied as it is used.
 */
#include "battle/attacks/SkillStaging.h"

#include "battle/attacks/SkillHideLogicTools.h"
#include "battle/Events.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/units/actors/ModelPartOf.h"
#include "battle/units/Battlefield.h"
#include "battle/units/places/BattleHeroTransform.h"
#include "framework/events/EventManager.h"
#include "queries/TableSailorBlo.h"
#include "render/models/looks/ModelTransparentKit.h"

namespace {
ModelTransparentKit* TransparencyOf(const BattleHero* unit) {
  return unit ? ModelPartOf<ModelTransparentKit>(*unit) : nullptr;
}

void ChangeScenery(const TableSailorSkillSceneHide& row) {
  if (!row.ModelName.empty()) CurrentBattle()->ChangeSceneModelByName(row.ModelName);
}
}

SkillStaging::SkillStaging(const BattleHeroSkill& skill, BattleHero* mainTarget, const DoSkillArgs& cameraArgs)
    : skill(skill), mainTarget(mainTarget) {
  sceneHideInfo.Set(TableSailorBlo::GetTableSailorSkillSceneHideBySkillId(skill.sailorSkillId),
                    &TableSailorSkillSceneHide::Time);
  qiepingInfos.Set(skill.qiepingCells, &SkillQiepingCell::time);
  if (skill.IsForceSelfPosition()) PlaceFriends();
  // On a board no units are hidden and the view is not cleared; scenery and screen cuts, loaded
  // above, still run.
  if (Battlefield::IsBoard()) return;
  hideInfos.Set(TableSailorBlo::GetTableSailorUlimateSkillHideLogic(skill.sailorSkillId),
                &TableSailorUltimateSkillHideLogic::TimePoint);
  if (mainTarget && cameraArgs.cameraShowType != SkillCameraEnum::LongRange) ClearTheView(cameraArgs);
}

void SkillStaging::PlaceFriends() {
  const BattleHero& caster = *skill.ownHero;
  const float turned = caster.camp == FightCampEnum::Right ? -1 : 1;
  for (BattleHero* unit : CurrentBattle()->GetBattleHeros(caster.camp)) {
    // The number of units placed so far is also the index of the next offset, so places go to
    // living friends in list order until the offsets run out.
    if (!unit->isAlive || unit == &caster || forcePositionHeros.size() == skill.forceSelfPositions.size()) continue;
    const Vec3 offset = skill.forceSelfPositions[forcePositionHeros.size()];
    // Offsets are turned round for the right camp: {2, 0, 1} becomes {-2, 0, -1}.
    unit->node.SetLocalPosition(caster.node.LocalPosition() + Vec3{offset.x * turned, offset.y, offset.z * turned});
    forcePositionHeros.emplace_back(unit);
  }
}

void SkillStaging::ClearTheView(const DoSkillArgs& cameraArgs) {
  const FPosition aim = mainTarget->fPosition;
  for (BattleHero* unit : CurrentBattle()->GetBattleHeros(CommonMethod::GetOppoCamp(skill.ownHero->camp))) {
    // With the target at row 1, column 3, a foe at row 2, column 2 is in the way; one at row 2,
    // column 3 is not.
    const bool isInTheWay = unit->fPosition.row > aim.row && unit->fPosition.col < aim.col;
    const bool isBystander = unit->isAlive && unit->unitType != BattleHero::UnitType::Static &&
                             std::ranges::count(cameraArgs.targets, unit->uid, &ModelItem::uid) == 0;
    if (auto* transparency = isInTheWay && isBystander ? TransparencyOf(unit) : nullptr) {
      transparency->OnCloseCameraUp();
      closeCameraUnitCache.emplace_back(unit);
    }
  }
}

void SkillStaging::Update(float skillPassTime) {
  if (const auto row = hideInfos.TakeDue(skillPassTime)) HideUnits(**row);
  if (const auto row = sceneHideInfo.TakeDue(skillPassTime)) {
    if ((*row)->IsShow > 0) {
      CurrentBattle()->ShowSceneObj();
    } else {
      CurrentBattle()->HideSceneObj();
    }
    ChangeScenery(**row);
  }
  if (const auto cut = qiepingInfos.TakeDue(skillPassTime)) {
    EventManager::TriggerEvent(CommonEvent::ON_SHOW_QIEPING_EFFECT, cut->type);
  }
}

void SkillStaging::HideUnits(const TableSailorUltimateSkillHideLogic& row) {
  const auto chosen =
      SkillHideLogicTools::CalcAllHideUnits(*skill.ownHero, mainTarget, CurrentBattle()->GetAllBattleHeros(),
                                            row.SelectDir, row.SelectBlockNum, row.SelectNum);
  for (BattleHero* unit : chosen) {
    auto* transparency = TransparencyOf(unit);
    if (!transparency) continue;
    // The argument of ForceHide is true to show and false to hide, as the reset below also uses
    // it.
    transparency->ForceHide(row.IsShow > 0);
    // Removed first, so a unit hidden by two cues is kept once and one shown again is no longer
    // reset.
    std::erase(hideUnitCache, Handle(unit));
    if (row.IsShow < 1) hideUnitCache.emplace_back(unit);
  }
}

// The largest float makes the remaining cues due, and the loop takes them one by one; only the
// scene model changes here, not whether the scenery is shown.
void SkillStaging::ChangeSceneInfoLogicJumpUltimate() {
  while (const auto row = sceneHideInfo.TakeDue(std::numeric_limits<float>::max())) ChangeScenery(**row);
}

void SkillStaging::ResetHideUnit() {
  for (const BattleHero* unit : std::exchange(hideUnitCache, {})) {
    if (auto* transparency = TransparencyOf(unit)) transparency->ForceHide(true);
  }
}

void SkillStaging::End() {
  for (const BattleHero* unit : std::exchange(closeCameraUnitCache, {})) {
    if (auto* transparency = TransparencyOf(unit)) transparency->OnCloseCameraOff();
  }
  // The battle may already be gone at this point, while the units are still restored through their
  // handles.
  if (CurrentBattle()) {
    ChangeSceneInfoLogicJumpUltimate();  // where the skill was broken off
    CurrentBattle()->ShowSceneObj();
  }
  ResetHideUnit();
  for (BattleHero* unit : std::exchange(forcePositionHeros, {})) {
    if (unit) unit->battleHeroTransform->ResetPosition();
  }
}
