#pragma once
#include <deque>

#include "features/war_chess/units/WCUnitHero.h"

enum class ClickGridType { None, FirstGrid, MoveGrid, MoveToAttack, NoramlAttack, SkillAttack, Reset };
enum class WCSkillSelectGridType { SelectOne, SelectOneHero, SelectOneEnermy, SelectOneEmpty, SelectTwo, NoGrid };

// One thing that the player lets a piece do: walk, strike, cast or wait.
struct WCUnitOperateStep {
  WCUnitGrid* firstGrid = nullptr;   // where the piece stands then
  WCUnitGrid* secondGrid = nullptr;  // where to, or whom at
  WCUnitGrid* extendGrid = nullptr;  // where the chosen piece is to be put
  msg::WarChessActionEnum operateType = msg::WarChessActionEnum::ACTION_NONE;
  int skillId = 0;
};

// Turns taps into what a piece does in its turn. A walk shows at once, and is told to the server only together with
// what ends the turn; until then all of it can be taken back.
class WCUnitOperateManager : public FsmControllerBase<msg::WarChessActionEnum>, public Object, public Hearing {
 public:
  WCUnitOperateManager();
  void InitState() override;
  Scope& Lasting() { return lasting; }

  // WCUnitOperateTaps.cpp: what the player touches.
  void OnGridClick(WCUnitGrid* gridLogic);
  void OnSkillClick(int skillId);
  void SetGridAction(WCUnitGrid& cell, ClickGridType type);

  // The steps. The current one is normally the last of the queue.
  void SetFirstOperateGrid(WCUnitGrid* cell);  // a new one, from there
  void SetSecondOperateGrid(WCUnitGrid* cell);
  void SetOperateType(msg::WarChessActionEnum action);
  void SetSkillId(int skillId);
  void Wait();                // the piece's turn ends where it stands
  void StartServerOperete();  // sends the first one
  void OnOperateComplete();   // the server has taken it: the next one
  void OnMoveEnd();
  void OnSkillOrAttackCancle();
  void Reset();
  void ReleaseLock() { isLockOperate = false; }

  WCUnitGrid* GetFirstOperateGrid() const;
  WCUnitOperateStep* GetCurrStep() const { return currOperate.get(); }
  WCUnitHero* GetOperateHero() const { return operateHero; }
  bool HasWalked() const;  // and the server has not been told
  bool IsAiming() const;
  bool IsExsitOperateGrid() const { return currOperate && operateHero; }
  bool IsCanOperation() const;  // while a piece walks the player is told to wait
  WCSkillSelectGridType GetSelectRule() const;

 private:
  using Step = std::shared_ptr<WCUnitOperateStep>;
  void TapWithPiece(WCUnitGrid& cell);
  void TapOnEnemy(WCUnitGrid& cell);
  static void Describe(const WCUnitHero& piece);

  void SendMoveEvent(WCUnitGrid& cell);
  void MoveHeroToGrid();
  void AskForAttack();
  void OnCancle();
  void RemoveTopOperate();
  void ResetOperateQueue();

  // WCUnitOperateSkills.cpp: whom a skill is cast at.
  void ShowSkillRange();
  void HideSkillRange();
  void HandleSkillGrid(WCUnitGrid* cell);
  bool IsValidTarget(const WCUnitGrid& cell, WCSkillSelectGridType rule) const;
  void ChooseTwo(WCUnitGrid& cell);
  void OnClickValidSkillGrid(WCUnitGrid& cell);
  void SetExtendGrid(WCUnitGrid& cell);
  void CancleSkillGridSelect();
  void ShowOther(const WCUnitGrid& from, WCUnitGrid& to);

  Step currOperate;
  std::deque<Step> operateQueue;
  Handle<WCUnitHero> operateHero;
  bool isLockOperate = false;  // a target is chosen, and waits for a yes or no
  Scope lasting;
};
