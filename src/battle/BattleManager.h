#pragma once
#include "base/Any.h"
#include "base/OrderedMap.h"
#include "battle/FightType.h"
#include "battle/resolves/IBattleTypeResolve.h"
#include "framework/core/Singleton_Plano.h"

namespace msg {
struct SCFightReconnect;
}

// Where every battle begins and ends. A mode asks for one with `GameMain::ToBattle`.
class BattleManager : public Singleton_Plano<BattleManager> {
 public:
  std::string CurSceneName;  // of the ground that was loaded for the battle
  int recordWatchType = 0;   // 1: the last battle always showed its health bars
  int skipFightTime = 0, skipFightMaxTime = 0;

  void Initialize();
  void Uninitialize();

  void Begin(FightType fightType);
  void BattleOver(bool isWin, const Any& param);  // the player moves on from the result
  void End0();                                    // tears down what shows the battle
  void End();                                     // and gives the screen back to the scene
  void UnloadBattleScene();

  IBattleTypeResolve* GetResolveByType(FightType fightType) const;
  IBattleTypeResolve* GetCurResolve() const { return curResolve; }  // of the last battle, where none shows
  FightType GetFightType() const { return curResolve ? curResolve->GetFightType() : FightType::None; }
  bool IsAutoChessFight() const { return GetFightType() == FightType::AutoChess; }
  bool IsWarChessFight() const { return GetFightType() == FightType::WarChess; }
  bool IsLadderFight() const { return GetFightType() == FightType::LadderArena; }
  bool IsFairPlayFight() const { return GetFightType() == FightType::FairPlayFight; }
  bool IsDiscussFight() const { return GetFightType() == FightType::DiscussFight; }
  bool IsFieldPvP() const { return GetFightType() == FightType::FieldPvP; }

  std::optional<float> FixedGameSpeed() const;  // where the kind of fight leaves the player no choice
  void SetDefaultGameSpeed(float timeScale) { SetGameSpeed(FixedGameSpeed().value_or(timeScale)); }
  static void SetGameSpeed(float timeScale);
  static void ResetGameSpeed() { SetGameSpeed(1); }

  // The server tells of a battle that is still running; it is joined once the scene runs.
  bool IsHaveReconnectMessage() const { return bool(reconnectMessageCache); }
  void ConfirumReconnect();
  void ReconnectBattle(const msg::Ref<msg::FightRoom>& data);

  void ResetFightWatchType() { recordWatchType = 0; }
  void RecordWatchType(int type) { recordWatchType = type; }
  int GetWatchType() const { return recordWatchType; }

  // What this player chose on this device.
  static void RecordAutoHideUILimit(int value) { Record("#AutoHideUI", value); }
  static int GetAutoHideUILimit() { return Recorded("#AutoHideUI"); }
  static void RecordPopupNumLimit(int value) { Record("#PopupNum", value); }
  static int GetRecordPopupNumLimit() { return Recorded("#PopupNum"); }
  static void RecordSkipSpecialCameraSkill(int value) { Record("#SkipSpeicalCameraSkill", value); }
  static int GetSkipSpecialCameraSkill() { return Recorded("#SkipSpeicalCameraSkill"); }
  static void RecordSkipWarChessSinglePkCamera(int value) { Record("#SkipWarChessSinglePkCamera", value); }
  static int GetSkipWarChessSinglePkCamera() { return Recorded("#SkipWarChessSinglePkCamera"); }
  void RecordFightAutoType(int type) const;  // for each kind of fight
  int GetRecordAutoType() const;

 private:
  void ReveiveReconnectMessage(const msg::SCFightReconnect& message);
  void TurnViewOn(FightType fightType);
  static void HideUIEffect(const std::string& = {});
  static void Record(std::string_view suffix, int value);
  static int Recorded(std::string_view suffix);

  OrderedMap<FightType, std::unique_ptr<IBattleTypeResolve>> allResolves;
  IBattleTypeResolve* curResolve = nullptr;
  msg::Ref<msg::FightRoom> reconnectMessageCache;
  bool isScreenHandedBack = false;  // to a scene that has yet to show its pages
};
