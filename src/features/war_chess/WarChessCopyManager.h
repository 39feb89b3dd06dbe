#pragma once
#include "engine/routines/Routine.h"
#include "framework/core/Singleton_Plano.h"
#include "protocol/Ref.h"

class BattleBuffBase;
class BattleHero;
class Node;
class WarChessBehaviourManager;
class WarChessMapManager;
class WarChessRoot;
class WarChessStateFSM;
class WCPathDrawManager;
class WCUnitGrid;
class WCUnitHero;
class WCUnitManager;
class WCUnitOperateManager;
enum class CommonEffectResId;
enum class WarChessCopyState;
enum class WCSkillSelectHeroType;
struct WCCopyData;
struct WCHeroInsLoaded;
namespace msg {
struct SCWarChessBuyHp;
struct SCWarChessEnter;
struct SCWarChessFightRes;
struct SCWarChessHeroChange;
struct SCWarChessHeroUpgrade;
struct SCWarChessMoveChess;
struct SCWarChessOperateChess;
struct SCWarChessRoundTurnRes;
struct SCWarChessSkipChapter;
struct WarChessHeroGrid;
struct WarChessRefreshMap;
}

// A hero that is being dragged, and the cell that it was dropped on; -1: none.
struct SubstituteData {
  int targetGridId_A = -1, targetHeroId = -1;
};

// The war-chess copy that is being played. The server decides every move; this shows it, and tells when it was seen.
//   if (auto& copy = WarChess(); copy.IsPlayerRound()) copy.OnRoundSkip();
class WarChessCopyManager : public Singleton_Plano<WarChessCopyManager> {
 public:
  using Team = std::vector<msg::Ref<msg::WarChessHeroGrid>>;

  WarChessCopyManager();
  ~WarChessCopyManager() override;

  // None while no copy is set up.
  Handle<WarChessMapManager> mapManager;
  Handle<WarChessStateFSM> warChessStateFsm;
  Handle<WCUnitManager> unitManager;
  Handle<WarChessBehaviourManager> behaviourManager;
  Handle<WCUnitOperateManager> operateManager;
  Handle<WCPathDrawManager> pathDrawManager;
  Handle<WarChessRoot> warChessRoot;
  std::unique_ptr<WCCopyData> warChessData;

  int reconnectChapterId = 0;  // of a copy that the server says is still running
  SubstituteData substituteData;
  Handle<WCUnitHero> lastSelectHero;
  bool IsFighting = false;  // an attack is being shown
  int fightSpeed = 1;       // as the player chose it, also for the next board

  // The way in and out.
  void OnEnterWarChess(int chapterId);
  void OnWCReconnect();
  bool IsNeedReconnect() const { return reconnectChapterId > 0; }
  bool IsInited() const { return managers != nullptr; }
  void Reset();   // drops the copy; the scene stays
  void UnInit();  // and goes back to the town
  void SwitchState();
  void CallStart();  // the scene is there
  void Tick();

  // What the player asks for.
  void OnWarChessMoveChess(int srcPos, int tarPos, std::vector<int> path);
  void OnWarChessOperateChess(int srcPos, int tarPos, int actionType, int skillId, int extendPos);
  void OnAIPlayEnd();            // what the server did was shown
  void OnHeroChange(Team team);  // the fight begins
  void OnRoundSkip();
  void OnWarChessQuit();
  void OnWarChessSkip(const Team& team);
  void OnHealingHero(int heroId);
  void SetFightSpeed(int speed);

  // The team, before the first round.
  void CreateHeros();
  void SubstituteHeros();
  void HeroLeaveTeam(int heroId, int gridId);
  void ResetSubstituteData() { substituteData = {}; }
  void ResetSubstituteHeroData() { substituteData.targetHeroId = -1; }
  void ResetSubstituteGridData() { substituteData.targetGridId_A = -1; }

  bool IsReadyState() const;  // the team is still being arranged
  bool IsPlayerCamp(int camp) const;
  bool IsPlayerRound() const;
  bool CanSkip() const;
  WarChessCopyState GetCurrState() const;
  bool IsHeroAlive(int heroId) const;
  static bool IsNeedGuide();
  WCUnitHero* GetIdleHero() const;
  BattleHero* GetBattleHero(int64_t unitId) const;

  // Marks on the board.
  void OnGridClick(WCUnitGrid* grid);  // it is the chosen one
  void SetBornGridEffect(bool isShow);
  void SetWinGridVisible(bool isShow);
  void HideAttackState();
  void HideHeroSelectState();
  void SetSceneGridVisible(bool visible);
  void InitSceneGridObject(const std::string& sceneName);

  void RefreshMap(msg::Ref<msg::WarChessRefreshMap> map);
  void DealyRefresh();  // what was held back, and on with the player's next hero

 private:
  struct Managers;
  void Init();
  void ClearOtherLogic();

  // The copy is entered.
  void Enter(const msg::SCWarChessEnter& entered);
  void SetWarChessCopyRoot();
  void ClearInvalidHeros();
  static void ClearPreSceneLogic();
  void RefreshGrids();
  void RefreshHeroGrids();
  void SetWinSpecialGridEffect(bool isShow);
  void SwitchCamera();
  void OnHeroInsLoaded(const WCHeroInsLoaded& loaded);
  void OnResourceLoadEnd();

  bool IsPlacingHeroes() const;  // as the lesson asks

  // WarChessCopyPlay.cpp: it is played.
  void Register();
  void OnMoveChess(const msg::SCWarChessMoveChess& moved);
  void OnOperateChess(const msg::SCWarChessOperateChess& operated);
  Routine AnnounceBlow(msg::SCWarChessOperateChess operated);
  void Release(const msg::SCWarChessOperateChess& operated) const;
  void OnTeamPlaced(const msg::SCWarChessHeroChange& changed);
  void OnRoundTurnRes(const msg::SCWarChessRoundTurnRes& turn);
  void OnFightRes(const msg::SCWarChessFightRes& result);
  void OnSkipChapter(const msg::SCWarChessSkipChapter& skipped);
  void OnHeroUpgrade(const msg::SCWarChessHeroUpgrade& upgrade);
  void OnBuyHp(const msg::SCWarChessBuyHp& bought);
  void EndCopy();
  void OnBattleDisplayEnd();
  Routine PlayRoundEffect(CommonEffectResId effectId);
  void ResetHero();
  void SelectRandomIdleHeroGrid();
  void OnSinglePkReady(const std::vector<int64_t>& unitIds);
  void OnHeroCanBeAttack(const std::vector<WCUnitGrid*>& grids, WCSkillSelectHeroType type);
  void OnBuffChange(BattleBuffBase* buff, bool isAdd);
  void OnSummonLoaded(int64_t unitId);
  Routine TakeOverSummon(Handle<BattleHero> summoned);

  // WarChessRequests.cpp
  Routine BeginFight(Team team);
  bool TryHeroJoinTeam();
  static void TellOfTeam();

  std::unique_ptr<Managers> managers;
  std::map<int64_t, Handle<Node>> battleHeroDicts;
  Handle<Node> sceneGridObject;
  Handle<WCUnitGrid> lastGrid;  // whose frame is shown
  std::vector<WCUnitGrid*> winGrids;
  bool isResLoaded = false;
};

inline WarChessCopyManager& WarChess() { return WarChessCopyManager::Instance(); }
