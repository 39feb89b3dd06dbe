/*
 * Declares a skill as two table rows with some state around them. dictData says how it looks and
 * sounds, skillDictData what it costs and which rules it follows. Many values are copied into
 * const fields at construction and others are read through getters, so both rows have to outlive
 * the skill. What changes in play is mainly the running effects, the sounds and the extra cost
 * from passives.
 */
#pragma once
#include <deque>

#include "battle/skills/BattleHeroSkillAudioCtrl.h"
#include "battle/skills/BattleHeroSkillRelease.h"
#include "battle/skills/SpecialCamJumpbackType.h"
#include "render/effects/ParticleObj.h"
#include "tables/TableSailorSkill.h"
#include "tables/TableSailorSkillReleaseHitStop.h"
#include "tables/TableSkill.h"

class BattleHero;
class BattleHeroSkillContainer;
struct BattleHeroPassiveSkill;

// A cut of the screen, some seconds into a skill.
struct SkillQiepingCell {
  float time;
  int type;
};

// One skill of one unit: all that is needed to show it. It lives as long as the unit.
class BattleHeroSkill : public Object {
 public:
  BattleHeroSkill(const TableSailorSkill& look, const TableSkill& rules, BattleHero& owner);

  void LoadResource();
  void PlayParticle();
  void PlayParticleOver();
  std::vector<Node*> GetParticleObj(int particleId) const;
  void PlayAudio() { audioCtrl.Play(); }
  // Silences the sounds still to come and ends the running effects; the extra cost from passives
  // stays.
  void Reset();

  bool IsSkillCanCast() const;
  // Includes what passives add and, in an active skill's slot, the owner's own changes.
  int GetActionPointCost() const;
  int GetAngerCost() const { return skillDictData->costAnger; }
  int GetCoolDownNum() const { return skillDictData->cooldown; }
  void AddEffectPassiveSkill(const BattleHeroPassiveSkill& passiveSkill);
  // Call this before collecting the passives anew, since AddEffectPassiveSkill adds to what is
  // there.
  void ClearEffectPassiveSkill() { passiveSkillCostActionPoint = 0; }

  BattleHeroSkillRelease* GetReleaseByReleaseId(int id) const;
  const TableSailorSkillReleaseHitStop* GetHitStopByIndex(int index) const;  // none past the last
  float GetSpecialCamSkillSkipTimePoint() const;
  bool IsForceSelfPosition() const;

  // Where the caster goes: in a formation, and in a duel.
  static Vec3 SelectCastPosition(const BattleHero& source, const BattleHero& target, int attackStandType, float fix);
  // Only stand type 1 brings the caster to the target; with any other it goes to its own default
  // place.
  static Vec3 SelectCastPositionCommon(const BattleHero& source, const BattleHero& target, int attackStandType,
                                       float fix);

  std::string_view GetSkillIcon() const { return skillDictData->skillIcon; }
  std::string_view GetButtonEffect() const { return skillDictData->buttonEffect; }
  float GetSkillLastLength() const { return dictData->SkillLastLength; }
  int GetSkillTotalComboNum() const { return dictData->ComboCounter; }
  int GetSkillCameraShowType() const { return dictData->CameraClass; }
  float GetSkillCameraHeightFixValue() const { return dictData->CameraSelectRuleHeightFix; }
  float GetSkillCameraAboutFixValue() const { return dictData->CameraSelectRuleAboutFix; }
  float GetSkillCameraUpdownFixValue() const { return dictData->CameraSelectRuleUpDownFix; }
  // The table holds such switches as numbers, and only those above 0 mean yes.
  bool IsCameraDynamic() const { return dictData->IsCameraDynamic > 0; }
  std::string_view GetSpecialCamUrl() const { return dictData->SpecialCamUrl; }
  auto GetSpecialCamJumpBackType() const { return SpecialCamJumpbackType{dictData->SpecialCamJumpBackType}; }
  bool IsModifyRotationY() const { return dictData->ModifyRotationY > 0; }
  bool IsCamRevertProcess() const { return dictData->CamRevertType > 0; }
  std::string_view GetSpecialLightAnimPath() const { return dictData->SpecialLightAnimResPath; }
  bool IsTotalDamageShow() const { return dictData->IsTotalDamageShow > 0; }
  float GetTotalDamageShowTime() const { return dictData->TotalDamageShowTimer; }
  int GetFeatureEffectId() const { return dictData->BuffFeatureEffectId; }
  bool IsGrabbingSkill() const { return dictData->IsGrabbingSkill > 0; }
  std::string_view GetGrabbingReferenceBoneName() const { return dictData->GrabBoneName; }
  int GetGrabbingSourceType() const { return dictData->GrabBoneSourceType; }
  float GetGrabStartTime() const { return dictData->GrabStartTime; }
  float GetGrabDuration() const { return dictData->GrabLastTime; }

  // Set once, for life. The skill reads the owner's camp, points and anger through it, so the
  // owner must not go first.
  BattleHero* const ownHero;
  const TableSailorSkill* const dictData;
  const TableSkill* const skillDictData;
  // While it is null, GetActionPointCost leaves out the owner's percentage and addition.
  BattleHeroSkillContainer* skillContainer = nullptr;  // the slot that took it last

  // These initialisers read the two row pointers, which therefore have to stay declared above
  // them.
  const int sailorSkillId = dictData->SkillId, skillId = skillDictData->skillId;
  const int skillAnimationId = dictData->SailorSkillAnimationId;
  const std::string skillName{skillDictData->skillName};
  // Looked up from skillAnimationId in the constructor's list, so it has to stay below that field.
  const std::string skillAniName;
  const float skillLength = dictData->SkillLength;
  const float skillComboLength = dictData->SkillComboLength;  // from then on the next skill may take over
  const float skillQteFixValue = dictData->ComboFixTimeValue;
  const bool isFinal = skillDictData->isFinal > 0;  // nothing can follow it in the turn
  const bool isEnd = skillDictData->isEnd > 0;      // of a combo
  const bool isSpecialCam = dictData->IsSpecialCam > 0;
  const int skillAttackStandType = dictData->AttackStandType;
  const float skillAttackStandFixValue = dictData->AttackStandFixValue;
  const int selectSingleRule = dictData->TargetSelectRuleSingle, selectMutiRule = dictData->SelectRuleMuti;
  const int actionPointCost = skillDictData->costActionPoint;
  // A view into the table row, not a copy.
  const std::span<const int> containBuffIds = skillDictData->buffList;
  Vec3 specialCamOffset;
  std::vector<Vec3> forceSelfPositions;  // of its friends, from the caster

  // All by time.
  std::vector<BattleHeroSkillRelease*> allReleases, realReleases;
  std::vector<const TableSailorSkillReleaseHitStop*> hitStopInfos;
  std::vector<SkillQiepingCell> qiepingCells;
  // The sum over realReleases alone: real weights of 1, 2 and 2 give 5, whatever the empty
  // releases carry.
  int releaseTotalWeight = 0;

  std::vector<ParticleCellData> skillParticleDatas;
  // Both stay 0 when the tables name no such particle. The second comes from the earliest release,
  // even an empty one.
  int firstParticleId = 0, firstHitParticleId = 0;
  // The id serves only to name the skill in the warning about an unreadable time.
  BattleHeroSkillAudioCtrl audioCtrl{dictData->Audio, sailorSkillId};

 private:
  void ReadParticles();
  void ReadReleases();
  void ReadCues();

  // Owns what allReleases and realReleases point to. A deque leaves its elements in place as it
  // grows at the end; a vector would move them and break those pointers.
  std::deque<BattleHeroSkillRelease> releases;
  // The effects started by PlayParticle, some of which may have ended already; hence the checks
  // wherever it is read.
  std::vector<ParticlePlaying> loopObjCache;
  // The sum over the passives added since the last clearing.
  int passiveSkillCostActionPoint = 0;
};
