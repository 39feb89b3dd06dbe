#pragma once
#include "battle/attacks/ReleaseDealer.h"
#include "battle/attacks/SkillGrab.h"
#include "battle/attacks/SkillStaging.h"
#include "render/models/ModelTaskManager.h"

class ModelSkinRenderCtrl;
class SkillSpecialViewCtrl;

// One skill record being played, on a clock of its own.
//   Made as the caster sets out; DoSkill where it casts; UpdateSkill until that says so; DoSkillAfter.
class SkillCast : public Object {
 public:
  SkillCast(BattleHeroSkill& skill, std::shared_ptr<const FightSkillExport> record);

  void DoSkill(bool isExportLast);
  bool IsPlaying() const { return staging.has_value(); }
  bool UpdateSkill(bool isFollowed);  // whether it is over; one that another follows ends sooner
  float DoSkillAfter();               // leaves all as the server says, and answers how much longer that shows
  void ForceOver();                   // abandons it
  void EndCloseUp();                  // which may outlast it

  const AttackPackage& Package() const { return *attackPackage; }
  void RefocusCamera();  // on where its main target belongs now

 private:
  void PayCosts() const;
  void StartCloseUp();
  void OnSkillCloseUpOver();
  void StartHitShot();
  void InitTotalDamageLogic() const;
  void JumpToTheEnd();
  float Settle();
  void EndStaging();
  SkillSpecialViewCtrl* specialViewCtrl() const;

  BattleHeroSkill& skill;
  BattleHero& hero = *skill.ownHero;
  const std::shared_ptr<const FightSkillExport> record;
  const std::unique_ptr<AttackPackage> attackPackage;
  ReleaseDealer dealer{*attackPackage};
  std::optional<SkillStaging> staging;
  std::optional<SkillGrab> grab;
  CueList<BattleHeroSkillRelease*> releaseQueue;
  CueList<const TableSailorSkillReleaseHitStop*> hitStops;
  std::vector<Running> delayedExports;

  float skillPassTime = 0;
  bool hasJumped = false, isInCloseUp = false;
  Vec3 specialViewPosCache;  // where the caster stood before its close-up
  DoSkillArgs curCameraArgs;
  ModelTasks lastPlayTasks;
  Handle<ModelSkinRenderCtrl> modelSkinRenderCtrl;
};
