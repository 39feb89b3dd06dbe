#pragma once
#include "base/Hold.h"
#include "base/maths/Vectors.h"
#include "base/The.h"
#include "engine/routines/Routine.h"
#include "features/auto_chess/AutoChessCacheData.h"
#include "features/auto_chess/AutoChessSceneLoadComponent.h"
#include "features/auto_chess/states/AutoChessModeState.h"
#include "framework/core/FsmControllerBase.h"

class CommonEffect;
class FieldRoot;
class GridUnit;

// The way into auto-chess and out of it. The server runs the match: this hears it, asks for what the player wants, and
// keeps the board for as long as one is played.
class AutoChessManager : public FsmControllerBase<AutoChessModeState>, public Object {
 public:
  static AutoChessManager& Ins() { return The<AutoChessManager>(); }
  AutoChessManager();
  ~AutoChessManager() override;

  AutoChessCacheData cacheData;
  std::unique_ptr<AutoChessSceneLoadComponent> sceneCmpt;  // none before the first match
  std::unique_ptr<FieldRoot> currentField;                 // none until a match has been loaded
  bool IsEnterSceneInit = false;                           // the board is on the screen
  bool EnterFightFlag = false;                             // a round's fight is being played

  void SwitchState(AutoChessModeState stateType) override;  // nothing if it is the present one
  void Tick() { UpdateState(); }
  bool IsAutoChessLogicRun() const { return mIsInit; }  // there are pieces on a board

  void RegisterNet();
  void UnRegisterNet() { loginHandlers.End(); }

  void OpenMatchPage() { SendCSAutoChessInfo(); }  // the reply opens it, or leads back into a running match
  bool IsHaveReconnect() const { return cacheData.reconnectData && !reconnected; }
  void ReconnectFuc();
  void ClearManager();  // whatever there is of a match ends
  void SwitchToPlayer(int64_t playerGuid);
  void OnLeaveFightToEnterField() { EnterFightFlag = false; }

  // What the player asks for. Places are the server's, see `UtilityHelper`.
  static void SendCSAutoChessInfo();
  static void SendCSAutoChessMatch();
  static void SendCSCancelAutoChessMatch();
  static void SendCSAutoChessPlayerEnter();
  static void SendCSAutoChessLoadingProgress(double progress, bool isOver);
  static void SendBuyChess(int serverPos, int tarPos);  // 0 leaves the place to the server
  static void SendCSAutoChessMoveChess(int srcPos, int tarPos);
  void SendUpgradeShipBlock();
  static void SendUpgradeStar(int serverPos);
  static void SendSellChess(int serverPos);
  static void SendRefreshChess();
  static void SendCSAutoChessPlayerQuit();
  static void SendCSLockShop();
  static void SendCSAutoChessFightFinish();
  static void SendCSAutoChessGetFightRecords();
  static void SendCSAutoChessGetFightReplay(int64_t fightId);

  // Marks and effects on the board (field/FieldEffects.cpp).
  void SetFloorEffectSelect(bool active, const GridUnit* gridUnit);  // the cell is only asked for where active
  void SetFloorEffectHighLight(bool active, const GridUnit* gridUnit);
  void SetSqureEffect(bool active);  // where a dragged piece may go
  void InitArrowMesh(Node& tsm);     // the way of a dragged piece
  void ChangeMeshPos(bool active, Vec3 ori, Vec3 tar);
  void ShotStarUpgradeEffect(const GridUnit& gridUnit);
  void ShotAppearEffect(const GridUnit& gridUnit);
  void ShotSellChessEffect(const GridUnit& gridUnit);
  void ShotFootPrintEffect(const GridUnit& gridUnit);
  void SetSameBuffEffect(bool active, int acHeroGroup);  // under all that fight for the group
  void ShotFireFlyEffect(Node& root, Node& end, int acGroupId);
  void PlayHeroSetSound(int heroId);
  void ClearAllEffect();

 private:
  void InitState() override;

  // Into the match and out of it (AutoChessField.cpp).
  void RegisterNetInField();
  void EnterAutoChessField(bool isReconnect);
  void CreateGameFieldRoot();
  void InitGameFieldUnit();
  void ReleaseField();
  void ExistGameFieldToScene();

  // The states (states/AutoChessStates.cpp).
  void BeginMatch();
  void ResumeMatch();
  Routine LoadMatch(bool isNew);
  Routine AwaitOthers();
  void ShowField();
  void EnterField();
  void LeaveField();
  void TellOfEnd();
  void EnterFight();
  void ReturnFromFight();
  Routine LoadAfterFight();
  void ShowReturn();

  void OnBegin(const msg::SCAutoChessBegin& begin);
  void OnReconnect(const msg::SCAutoChessReconnect& running);
  void OnInfo(const msg::SCAutoChessInfo& info);
  void OnLoadingProgress(const msg::SCAutoChessLoadingProgress& told);
  void OnFightRes(const msg::SCAutoChessFightRes& result);
  void OnRefreshChesses(const msg::SCAutoChessRefreshChesses& change);
  void OnRefreshShip(const msg::SCAutoChessRefreshShip& change);
  void ON_Refresh_Cache_HP();

  static Routine PageOpen();
  Routine FlyBoom(Handle<Node> root, Handle<Node> end, int acGroupId);

  Scope loginHandlers, fieldHandlers;
  Hold world;  // off while there is a board
  bool reconnected = false, mIsInit = false;
  float mCachedShadowDistance = 0;

  using Effect = std::shared_ptr<CommonEffect>;
  Effect _floorSelectEff, _floorSelectEffBig, _floorHighLightEff, _floorHighLightEffBig, _squreEff;
  std::vector<Effect> _sameBuffEffect;  // one under each piece
  Handle<Node> arrowObj;
  bool _inBattleFiled = false;  // there is an arrow, and so a board
};
