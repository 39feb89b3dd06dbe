#pragma once
#include <span>

#include "battle/exports/FightExport.h"
#include "battle/FPosition.h"
#include "battle/units/BattleRole.h"
#include "battle/units/HeldLoadEvents.h"
#include "engine/nodes/Component.h"

class ActorCell;
class Animator;
class BattleHeroBuffMgr;
class BattleHeroCtrl;
class BattleHeroFollower;
class BattleHeroSkill;
class BattleHeroSkillContainer;
class BattleHeroSkillManager;
class BattleHeroSkillRelease;
class BattleHeroTransform;
class ModelCell;
class ModelRenderKit;
class ParticleObj;
class SailorAnimation;
class ShieldValueManager;
struct HitParticleCellData;
struct ModelItem;

enum class UnitLoadState { NotLoaded, Loading, Loaded };

// One unit on the field. It decides nothing: it keeps the numbers that the server reports, and shows what befalls it.
//   Init, LoadResource, wait for IsLoadResourceComplete, OnLoadResourceComplete; Clear gives everything back.
class BattleHero : public Component {
 public:
  enum class UnitType { Normal, Static };

  BattleHero();
  ~BattleHero() override;

  void Init(const msg::FightHero& hero, FightCampEnum side, std::shared_ptr<BattleRole> role);
  void Refresh(const msg::FightHero& hero);
  void LoadResource();
  bool IsLoadResourceComplete() const;
  bool IsLoadReady() const { return loadState == UnitLoadState::Loaded; }
  void OnLoadResourceComplete(bool isResetPosition);  // or parked out of sight
  void Clear();
  void OnFrame() override;

  // Sums stay between 0 and their maximum; a new maximum keeps the share.
  void AddHp(double delta);
  void AddAnger(double delta);
  void AddPain(double delta);
  void AddActionPoint(int delta);
  void AddFakeActionPointNum(int delta);
  void SetMaxHp(double value);
  void SetMaxPain(double value);
  void ConfirmPropChange(int propId, double newValue);
  void SetAdditionCostActionPoint(int points);
  void SetAdditionCostActionPointPercent(float part);

  BattleHeroSkillContainer* GetSkillContainer(SkillClassType skillClass, int skillIndex) const;
  bool IsSkillSlience(SkillClassType skillClass, int skillIndex) const;
  bool IsOpenRealUltimateSkill() const;
  bool IsSummon() const { return parentUid > 0; }
  BattleHero* GetSummoner() const;
  bool IsOwnSelf() const;
  bool IsLedByPlayer() const { return ownRole && ownRole->uid > 0; }
  bool IsQTENeedShow() const;
  float GetQteTime() const;
  float GetQteMaxTime() const;

  // The model that it wears now, and its parts; none while it has none.
  ModelCell* CurModelCell() const;
  ModelRenderKit* GetModelRenderKit() const;
  SailorAnimation* GetAnimationCtrl() const;
  Animator* GetAnimator() const;
  bool IsAnimatorEnable() const { return GetAnimator(); }
  Node* GetHeroDefaultTransform() const;  // its default bone
  float GetHeight() const;
  float GetNormalStandHeight() const;
  ModelItem GetModelItem() const;

  // `hitAnimPause`: from where in the animation, in its lengths, it stands still, and for how many seconds.
  void PlayHit(std::string_view hitAnim, float hitAnimNormalizeTime, const std::vector<std::string>& hitAudio = {},
               std::span<const float> hitAnimPause = {});
  void StopDelayPauseHitAnimCor();
  void OnForce(const BattleHeroSkillRelease& release);

  // None without a model. What is not bound stays where the bone was; `args` is a number for it to show.
  ParticleObj* PlayHitParticle(const HitParticleCellData& cell);
  ParticleObj* PlayParticle(int particleId, std::string_view boneName = "root", bool isBindBone = false,
                            Vec3 offset = {}, bool isBindRotate = false, int layer = layers::SceneParticle,
                            std::string_view args = {});
  ParticleObj* PlayReflectParticle(int particleId, std::string_view boneName = "root", bool isBindBone = false,
                                   Vec3 offset = {}, bool isBindRotate = false, int layer = layers::SceneParticle,
                                   std::string_view args = {});

  void OnSpecialCameraEnter(BattleHeroSkill& skill);
  void OnSpecialCameraLeave();

  BattleHeroFollower* CreateFollower(int buffSummonId, BattleHero* attackMainTarget);
  void DestoryFollower(BattleHeroFollower* follower);

  int64_t uid = 0, parentUid = 0;
  int heroId = 0, fashionId = 0, heroLevel = 0, refineMasterId = 0, bossId = 0;
  FightCampEnum camp = FightCampEnum::Left;
  FPosition fPosition;
  std::shared_ptr<BattleRole> ownRole;
  UnitType unitType = UnitType::Normal;
  bool isBoss = false, isForceRobot = false, isHugeUnit = false;
  std::string hero2dImage, winSound, enterSound;

  double hp = 0, maxHp = 0, sourceMaxHp = 0, anger = 0, maxAnger = 0, pain = 0, maxPain = 0;
  int actionPoint = 0, maxActionPoint = 0;
  int fakeActionPoint = 0;  // what is left once the skills confirmed in this turn are paid
  bool isAlive = false, isActioned = false;

  // What buffs have done to its skills.
  int additionCostActionPoint = 0;
  float m_costActionPointPercent = 0;
  bool IsHeroSkillForget = false;
  std::string ExtendSkillParam, SpecialQteSkillParam;

  Handle<ActorCell> sailorActor;
  Handle<Node> skillAniMounter;
  std::unique_ptr<BattleHeroTransform> battleHeroTransform;
  std::unique_ptr<ShieldValueManager> shieldValueMgr;
  std::unique_ptr<BattleHeroSkillManager> skillManager;
  std::unique_ptr<BattleHeroBuffMgr> buffMgr;
  std::unique_ptr<BattleHeroCtrl> battleHeroCtrl;
  std::vector<Handle<BattleHeroFollower>> curFollowers;
  BattleHeroSkill* curSpecialCameraSkill = nullptr;
  UnitLoadState loadState = UnitLoadState::NotLoaded;

 protected:
  void Assemble();  // all its parts, once it knows its ids and its camp

 private:
  void CreateActor();
  void LoadSounds();
  void MountCloseUps();
  void ResumeHitAnim();
  Routine PauseHitAnim(float start, float duration);

  HeldLoadEvents resLoadEvents;
  float m_preHitAnimSpeed = 1;
  Running m_delayPauseHitAnim;
  Handle<Animator> pausedAnimator;  // it may wear another model when the pause ends
};
extern template ClassInfo& ClassInfo::Of<BattleHero>();
