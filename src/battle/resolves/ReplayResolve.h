#pragma once
#include "battle/resolves/BattleResolveBase.h"

// A recorded fight that the player watches. Its result comes with the recording.
class ReplayResolve : public BattleResolveBase {
 public:
  explicit ReplayResolve(FightType reported = FightType::WatchReplay, std::string resultPanelPath = arenaResult)
      : BattleResolveBase(reported, std::move(resultPanelPath)) {}

  void Begin() override {}
  void OnBattleOver(bool isWin, const Any& param) override;
  void SetFightResultData(const msg::Ref<msg::FightRoom>& room) override;
  void SetFightResultData(bool isLeftWin) override;
};
