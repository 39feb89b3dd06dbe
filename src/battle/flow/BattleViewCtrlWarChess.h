#pragma once
#include "battle/flow/BattleViewCtrl.h"
#include "battle/units/places/WarChessModel.h"

// What the board tells of a piece that moves.
struct WarChessHeroMove {
  int64_t heroUid = 0;
  std::string moveAni{};  // when it stops
  int moveType = 0;       // above 0: a rush
  int rushBeginParticle = 0, rushEndParticle = 0;
  Vec2 moveDir{};  // zero: it stops
};

// Rests while the board is played, and shows each skill as a small battle from `Entrance` to `Result`.
class BattleViewCtrlWarChess : public BattleViewCtrl {
 public:
  using BattleViewCtrl::BattleViewCtrl;
  WarChessModel warChessModel;
  FightSpeedType fightSpeedTypeBeforeBattle = FightSpeedType::WAR_CHESS_X1;

  void InitState() override;
  bool RegistHandler() override;
  void OnNotifyHeroAction(const msg::SCFightUnitAction& message) override;
  void OnNotifyHeroActionDone(const msg::SCFightUnitActionDone& message) override;
  void SendBattleDisplayEnd(bool isSinglePk);

 private:
  void OnHeroMove(const WarChessHeroMove& move);
  void OnWCReleaseSkill(const msg::SCWarChessOperateChess& move, int mapId, Vec3 targetPos);
};
