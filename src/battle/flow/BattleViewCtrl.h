#pragma once
#include <deque>

#include "base/Hearing.h"
#include "battle/BattleStateEnum.h"
#include "battle/FightSpeedType.h"
#include "battle/FightType.h"
#include "battle/flow/BattleSequential.h"
#include "battle/flow/BattleTimeoutMgr.h"
#include "battle/flow/BattleUnitManager.h"
#include "battle/units/places/BattleBlockSolt.h"
#include "framework/core/FsmControllerBase.h"
#include "render/effects/ParticleCtrl.h"

class BattleHeroSkill;
class BattlePanel;
class BattleViewManager;
struct FightSkillExport;
class GlobalBuffMgr;
class HeroOnceAction;
class HitStopCtrl;
class IBattleMessageLayer;
struct TableSceneFight;
class TotalDamageShowCtrl;
namespace msg {
struct SCCommonFightExport;
struct SCFightUnitAction;
struct SCFightUnitActionDone;
struct SCNextActionReady;
struct SCNextRoundExport;
struct SkillCellExport;
}

enum class FightSkipType { None, CalcBySec, CalcByRound };
inline constexpr std::array bothCamps{FightCampEnum::Left, FightCampEnum::Right};

// Directs the playback of one battle: a machine of states, which plays the server's turns one after the other.
// Camps are those on the screen, where the player stands left.
class BattleViewCtrl : public FsmControllerBase<BattleStateEnum>, public Object, public Hearing {
 public:
  enum class AccelerateTypeEnum { None, Normal, Hard };

  explicit BattleViewCtrl(BattleViewManager& manager);  // the factory then calls `InitState`
  ~BattleViewCtrl() override;

  BattleViewManager& manager;
  IBattleMessageLayer& Layer() const;
  BattlePanel* Panel() const;  // none until it is loaded
  Scope& Lasting() { return lasting; }

  // None before the first room and after `Unload`.
  std::unique_ptr<BattleUnitManager> unitManager;
  std::unique_ptr<GlobalBuffMgr> globalBuffMgr;
  std::unique_ptr<ParticleCtrl> particleCtrl;
  std::unique_ptr<HitStopCtrl> hitStopCtrl;
  std::unique_ptr<BattleTimeoutMgr> timeoutMgr;
  std::unique_ptr<TotalDamageShowCtrl> totalDamageShowCtrl;
  std::vector<BattleBlockSolt> allBlocks;  // by place, the left one first

  // What the room says.
  int64_t fightUid = 0;
  int fightSceneId = 0, plotId = 0, battleCameraType = 0, roundNum = 0, maxRoundNum = 0;
  bool isEnterAnimationShow = false, isSelfWatcher = false;
  msg::Ref<msg::Sequential> initSequential;
  BattleSequential curSequential;

  // How it goes.
  float fightBeginTime = -1;
  bool isBattleOver = false, isRequestSkip = false, isFirstRoundOperate = false;
  FightCampEnum winCamp = FightCampEnum::Left;
  FightSkipType skipType = FightSkipType::None;
  int skipArgsValue = 0;  // the second or the round from which it may be skipped
  int secretPlaceFightScore = 0;
  int64_t lastActionUid = 0, curActionUid = 0;
  msg::Ref<msg::SCNextRoundExport> curRoundExport;  // until the round begins
  Handle<Node> sceneObj, sceneLight, winObj;

  void Refresh(const msg::Ref<msg::FightRoom>& data);
  void InitFightTemplate();
  void InitCtrls();
  void LoadCommonResource();
  void LoadCommonResourceWithoutUIEvent();
  void LoadUnitResources();  // of all waves
  void ShowCurrentWaves();   // both at once, without an entrance
  virtual bool RegistHandler();
  virtual bool UnRegisterHandler();
  void UpdateState() override;
  virtual void Unload();

  template <class S>
  S* CurrentStateAs() const {
    return dynamic_cast<S*>(GetCurrentState());
  }
  void None() { SwitchState(BattleStateEnum::None); }
  void Run() { SwitchState(BattleStateEnum::ResLoad); }
  void Entrance() { SwitchState(BattleStateEnum::Entrance); }
  void Plot() { SwitchState(BattleStateEnum::Plot); }
  void Fight() { HeroWait(); }
  void HeroWait() { SwitchState(BattleStateEnum::HeroAttackWait); }
  void HeroAttack();  // begins the first turn of the queue
  void Attack() { SwitchState(BattleStateEnum::HeroAttack); }
  void Result() { SwitchState(BattleStateEnum::Result); }
  void Reconnect() { SwitchState(BattleStateEnum::Reconnect); }

  // BattleViewCtrlQueries.cpp: who and what is in it.
  static FightType GetFightType();
  static bool IsReplay();
  virtual int GetFightMapId() const;
  bool ShowSecretPlaceFightScore() const { return GetFightType() == FightType::SecretPlaceFight; }
  int GetWaveNum(FightCampEnum camp) const { return unitManager ? unitManager->WaveNum(camp) : 0; }
  int RightWaveNum() const { return GetWaveNum(FightCampEnum::Right) + 1; }
  int MaxRightWaveNum() const { return unitManager ? unitManager->MaxRightWaveNum() : 0; }
  bool IsCurrentWavePlayEntranceAnim() const;

  BattleRole* GetRoleInfo(int64_t uid) const { return unitManager ? unitManager->GetRoleInfo(uid) : nullptr; }
  std::vector<BattleRole*> GetAllRoleInfo() const;
  std::vector<BattleRole*> GetBattleRolesByCamp(FightCampEnum camp) const;
  BattleRole* GetMySelfRole() const;
  bool IsMySelfRole(const BattleRole* role) const;
  bool IsMySelfSinglePlayerOnly() const { return unitManager && unitManager->IsOnlyMySelfPlayer(); }
  int GetPlayerCount() const { return unitManager ? unitManager->GetPlayrCount() : 0; }
  std::string GetTeamName(FightCampEnum camp) const;
  int GetTeamLevel(FightCampEnum camp) const;
  virtual int GetTeamFlag(FightCampEnum camp) const;
  bool IsMutiServerFight() const;

  virtual BattleHeros GetAllLeftBattleHeros() const;
  virtual BattleHeros GetAllRightBattleHeros() const;
  virtual BattleHeros GetAllBattleHeros() const;
  BattleHeros GetBattleHeros(FightCampEnum camp) const;
  BattleHeros GetTotalBattleHeros() const;  // of all waves
  BattleHeros GetBattleHeroByCampAndHeroId(int heroId, FightCampEnum camp) const;
  BattleHeros GetBattleHerosByPos(int row, int col, FightCampEnum camp) const;
  BattleHero* GetBattleHeroByCampAndGuid(int64_t uid, FightCampEnum camp) const;
  BattleHero* GetBattleHeroByCampAndGuid(_SingleHero hero) const;
  BattleHero* GetBattleHeroByFPId(int fpId, FightCampEnum camp) const;
  BattleHero* GetBoss() const;
  bool IsAllShowOver(int64_t exceptUid) const { return IsAllShowOver(std::span(&exceptUid, 1)); }
  bool IsAllShowOver(std::span<const int64_t> exceptUids) const;
  const BattleBlockSolt* GetBlock(int fpId, FightCampEnum camp) const;
  const BattleBlockSolt* GetBlock(int row, int col, FightCampEnum camp) const;

  void OnHpChange();  // adds up the totals anew
  double GetTotalHp(FightCampEnum camp) const { return Of(camp).hp; }
  double GetTotalMaxHp(FightCampEnum camp) const { return Of(camp).maxHp; }
  double GetTotalSourceMaxHp(FightCampEnum camp) const { return Of(camp).sourceMaxHp; }

  // BattleViewCtrlPlayback.cpp: what the server says.
  virtual void OnNotifyNextRound(const msg::Ref<msg::SCNextRoundExport>& message);
  void OnNotifyNextAction(const msg::SCNextActionReady& message);
  virtual void OnNotifyHeroAction(const msg::SCFightUnitAction& message);
  virtual void OnNotifyHeroActionDone(const msg::SCFightUnitActionDone& message);
  virtual void OnNotifyCommonFightExport(const msg::SCCommonFightExport& message);
  bool IsNextWave(const msg::SCNextRoundExport& message) const;
  void OnWaveChange(int waveNum, FightCampEnum camp, bool isEntrance);

  // These apply records at once, and answer how long the longest takes to show.
  float OnNotifySkillCellExport(const msg::Ref<msg::SkillCellExport>& cell);
  float ApplyExports(const FightExports& exports);
  void OnNotifySkillExport(const FightSkillExport& skill);
  bool EndRound(size_t turnsSince);  // lets its turns run out; true once all have been played
  bool KeepsPace() const { return !IsReplay() && !IsMySelfSinglePlayerOnly(); }
  virtual void Accelerate();  // catches up with the other players
  AccelerateTypeEnum CheckIsNeedAccelerate() const;

  std::deque<std::shared_ptr<HeroOnceAction>> heroOnceAction;  // the first is being played
  bool isHaveHeroOnceAction() const { return !heroOnceAction.empty(); }
  HeroOnceAction* curHeroOnceAction() const { return isHaveHeroOnceAction() ? heroOnceAction.front().get() : nullptr; }
  HeroOnceAction* newestHeroOnceAction() const;
  void OnHeroActionDone();
  void ReportActionDone(const BattleHero& hero) const;
  void DropActions();  // unplayed, where a new room has overtaken them
  std::vector<HeroOnceAction*> GetHeroOnceActions(int64_t heroUniqueId, int round) const;
  HeroOnceAction* GetHeroOnceAction(int64_t heroUniqueId, int round) const;
  HeroOnceAction* GetHeroOnceActionNoDone(int64_t heroUniqueId, int round) const;
  HeroOnceAction* GetDependHeroOnceAction(int64_t heroUniqueId, int round) const;

  int GetComboCounter(FightCampEnum camp) const { return Of(camp).comboNum; }
  void UpdateComboCounter(int counter, FightCampEnum camp) { Of(camp).comboNum = counter; }
  int GetComboCounterTarget(FightCampEnum camp) const { return Of(camp).comboNumTarget; }
  void UpdateComboCounterTarget(int counter, FightCampEnum camp) { Of(camp).comboNumTarget = counter; }
  int GetCachedComboNum(FightCampEnum camp) const { return Of(camp).cachedComboNum; }
  void CacheComboNum(FightCampEnum camp, int counter) { Of(camp).cachedComboNum = counter; }
  void SetCurActionUid(int64_t uid) { lastActionUid = std::exchange(curActionUid, uid); }
  bool IsContinueAction() const { return curActionUid != 0 && curActionUid == lastActionUid; }
  void UpdateSequential(const msg::Ref<msg::Sequential>& seq) { curSequential.UpdateSequential(seq); }
  BattleHero* GetLastActionHero() const { return lastActionHero; }
  BattleHero* GetLastActionHero(FightCampEnum camp) const;  // else the camp's first
  void SetLastActionHero(BattleHero& hero);

  // BattleViewCtrlControls.cpp: what the player may do.
  void SetFightSpeed(FightSpeedType type);
  FightSpeedType GetFightSpeedType() const { return fightSpeedType; }
  float GetFightSpeed() const;
  float GetTimeScale() const;  // while catching up
  bool IsTestFightSpeed() const;
  void Pause(bool pauses);
  bool IsPause() const { return isPause && IsMySelfSinglePlayerOnly(); }
  bool IsStandingStill() const;  // paused, or for a lesson: then nothing may set its speed

  bool IsAuto() const;
  int GetSetAutoType() const;
  void OnAutoButtonClick(int autoState);
  void OnAutoStateSet(int autoState);
  void TakeUpSpeed(int autoState);  // of a fight that is joined again
  void CSFightAutoSetting();        // as the player left the last fight of this kind
  void OnSkillButtonClick(SkillClassType skillClass, int index);
  void ChangeSkillGroup();

  bool IsCanSkip() const;
  bool IsGuided() const;  // a lesson wants to see the player fight
  bool IsCanExit() const;
  void SetFightSkipType();
  void Skip();
  void Exit();
  void OnEnemyRunAway() { isRequestSkip = true; }
  void OnPartenerRequestSkip() { isRequestSkip = true; }
  void SetWinCamp(int serverCamp);
  static void SetSkipSpecialCamSkill(bool isSkip);
  static bool isHpbarAlwaysShow();
  static void ToggleHpBarAlwaysShow(bool isAlways);

  // BattleViewCtrlScene.cpp: the ground, its light, and effects that belong to no unit.
  void SetSceneObj(const TableSceneFight& dict);
  void SetSceneObjExtra(const TableSceneFight& dict);
  void HideSceneObj() { SetSceneShown(false); }
  void ShowSceneObj() { SetSceneShown(true); }
  void ChangeSceneModelByName(std::string_view name);
  void PlaySpecialSceneLightAnim(BattleHeroSkill& skill);
  void ResetSpecialSceneLightAnim();
  void OnSpecialCameraEnter(BattleHeroSkill& skill);
  void OnSpecialCameraLeave();
  void HitStop(float duration, std::string_view curveName);
  template <class T = NormalParticleCell>
  T* PlayParticle(int particleId, Vec3 pos, Vec3 euler, int layer = layers::SceneParticle) {
    return particleCtrl ? particleCtrl->PlayParticle<T>(particleId, {}, pos, euler, layer) : nullptr;
  }

 protected:
  void Enqueue(std::shared_ptr<HeroOnceAction> action);  // unless nobody acts in it
  void ForceThrough(size_t actionsToKeep);
  void ApplyAfterTurns(const msg::Ref<msg::SkillCellExport>& cell);
  void FinishSkill();

 private:
  struct CampFigures {
    double hp = 0, maxHp = 0, sourceMaxHp = 0;
    int comboNum = 0, comboNumTarget = 0, cachedComboNum = 0;
    Handle<BattleHero> lastActionUnit;
  };
  CampFigures& Of(FightCampEnum camp) { return figures[camp != FightCampEnum::Left]; }
  const CampFigures& Of(FightCampEnum camp) const { return figures[camp != FightCampEnum::Left]; }
  BattleRole* CaptainOf(FightCampEnum camp) const;
  void SetSceneShown(bool isShown);
  void RealLoadCommonResource();
  void RealUnLoadCommonResource();
  void OnJoiningAction(const msg::SCFightUnitAction& message);

  std::array<CampFigures, 2> figures;
  Handle<BattleHero> lastActionHero;
  FightSpeedType fightSpeedType = FightSpeedType::X1;
  Handle<Node> specialLight;
  std::vector<std::string> commonAssets;  // each with a reference
  bool isPause = false, sceneFogEnable = false;
  bool wasFourfold = false;  // the fight before; taken up once this one is automatic
  Scope lasting;             // from `RegistHandler` on
};

BattleViewCtrl* CurrentBattle();  // none between battles

namespace CommonMethod {
inline FightCampEnum GetServerCamp(FightCampEnum shown) { return GetSingaledCamp(shown, GetBattleCampSingal()); }
}
