/*
 * Declares the result screen for fights between players. ShowResult is the way in; behind it
 * stands a filler for each kind of result message, and the fillers share the steps for players,
 * outcome and rewards.
 */
#pragma once
#include "battle/results/BattleResultBase.h"
#include "battle/results/RewardPanel.h"
#include "battle/results/screens/ArenaPlayerCell.h"

struct ReplayResultData;

// The end of a fight between players: both side by side, and then the rewards.
class ArenaResult : public BattleResultBase {
 public:
  void ShowResult(bool isWin) override;

 private:
  using Player = msg::Ref<msg::ArenaFightPlayerData>;

  void SetData();
  void SetLadderData();
  void SetFieldPVPData();
  void SetUnioStrongerChallenge();
  void SetLadderCompetitionData();
  void SetReplayData(const ReplayResultData& resultData);
  void SetTreasureSeaFightData();
  // scoredAs decides how the cells show points and mask, and may differ from the type of the
  // fight.
  void SetPlayers(const Player& self, const Player& opponent, FightType scoredAs);
  void SetResultEffect();
  void SetNormalRewardPanel(const ItemList& rewards);
  Routine StartArenaReward(ItemList rewards);
  Routine AutoHide(float delayTime);

  Ui<ArenaPlayerCell> selfInfo{this, "selfInfo"}, opponentInfo{this, "opponentInfo"};
  Ui<Node> effectWin{this, "effectWin"}, effectLose{this, "effectLose"}, resultInfo{this, "resultInfo"};
  Ui<Button> maskBtn{this, "maskBtn", &ArenaResult::NextClick};
  Ui<RewardPanel> rewardPanel{this, "rewardPanel"};
  // Stays None until ShowResult has found a resolve.
  FightType curFightType = FightType::None;
};
