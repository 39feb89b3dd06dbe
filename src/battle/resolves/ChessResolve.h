/*
 * Is the common base of board fights, which change shared settings and listeners only while they
 * last. Begin and End enclose that time, and subclasses add their undo steps to `duringBattle`.
 */
#pragma once
#include "battle/resolves/BattleResolveBase.h"
#include "framework/events/GameEvent.h"

// The fights on a board: plainly shown, without close-ups, and without a result screen.
class ChessResolve : public BattleResolveBase {
 public:
  ChessResolve(FightType reported, std::string battlePanelPath)
      : BattleResolveBase(reported, ""), battlePanelPath(std::move(battlePanelPath)) {}

  // An override calls this first, because it ends whatever `duringBattle` still holds.
  void Begin() override;
  bool End() override;
  void SetFightResultData(const msg::Ref<msg::FightRoom>& room) override;
  void SetFightResultData(bool isLeftWin) override;
  std::string GetBattlePanelPath() const override { return battlePanelPath; }
  bool IsSkipSpecialCamSkillValid() const override { return false; }
  // Always skips, without asking for the player's setting as the base class does.
  bool IsSkipSpecialCamSkill() const override { return true; }

 protected:
  void HearDuringBattle(GameEvent<> event, Callback<void()> listener);
  Scope duringBattle;

 private:
  const std::string battlePanelPath;
};
