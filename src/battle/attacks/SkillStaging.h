#pragma once
#include "battle/attacks/CueList.h"
#include "battle/cameras/DoSkillArgs.h"
#include "battle/skills/BattleHeroSkill.h"

struct TableSailorSkillSceneHide;
struct TableSailorUltimateSkillHideLogic;

// Dresses the field for one skill and puts it back: scenery and units that are hidden, friends that are placed around
// the caster, foes that would block the view, cuts of the screen. Of each list one cue a frame is carried out.
class SkillStaging {
 public:
  SkillStaging(const BattleHeroSkill& skill, BattleHero* mainTarget, const DoSkillArgs& cameraArgs);

  void Update(float skillPassTime);
  void ChangeSceneInfoLogicJumpUltimate();  // the scenery ends as it would have
  void ResetHideUnit();
  void End();

 private:
  void PlaceFriends();
  void ClearTheView(const DoSkillArgs& cameraArgs);
  void HideUnits(const TableSailorUltimateSkillHideLogic& row);

  const BattleHeroSkill& skill;
  Handle<BattleHero> mainTarget;
  CueList<const TableSailorSkillSceneHide*> sceneHideInfo;
  CueList<const TableSailorUltimateSkillHideLogic*> hideInfos;
  CueList<SkillQiepingCell> qiepingInfos;
  std::vector<Handle<BattleHero>> hideUnitCache, forcePositionHeros, closeCameraUnitCache;
};
