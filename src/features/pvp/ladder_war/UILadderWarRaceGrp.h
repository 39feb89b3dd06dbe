/*
 * Two components that draw a group and its places. The owner calls Show on the group with two
 * callbacks; the group gives the first to its cells and keeps the second for its check button.
 * Both components hold copies of what they show, so a later click doesn't reach into the bracket,
 * which an update rebuilds.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/pvp/ladder_war/LadderWarTreeData.h"
#include "ui/icons/CommonIcon.h"

// A player's place in the bracket, with the line that leads on from it.
class UII_LadderWarTreeCell : public Component {
 public:
  using Chosen = Callback<void(const LadderWarPlayerData& player, const Node& cell)>;
  void Show(const LadderWarPlayerData& shown, Chosen onPlayer);

 private:
  void ShowWinState();
  // The cell's node goes along, so that the receiver can find its place.
  void OnClickPlayer() { onChoose(player, node); }

  Ui<CommonIcon> HeadIcon{this, "HeadIcon"};
  Ui<Node> UnknownIcon{this, "UnknownIcon"}, BetIcon{this, "BetIcon"};
  Ui<Text> Name{this, "Name"}, Level{this, "Level"};
  Ui<Node> winnerLine{this, "winnerLine"}, normalLine{this, "normalLine"};
  Ui<Button> btn{this, "btn", &UII_LadderWarTreeCell::OnClickPlayer};
  LadderWarPlayerData player;
  Chosen onChoose;
};

// Two who meet, and the way to their bouts.
class UILadderWarRaceGrp : public Component {
 public:
  void Show(const LadderWarRaceGrp& shown, bool isNow, const UII_LadderWarTreeCell::Chosen& onPlayer,
            Callback<void(const LadderWarRaceGrp&)> onCheckGroup);

 private:
  // Show must have run before this, as the group is read untested.
  void OnClickCheckGrpBtn() { onCheck(*group); }

  UiList<UII_LadderWarTreeCell> cellRes{this, "cellRes", 2};
  Ui<Button> checkBtn{this, "checkBtn", &UILadderWarRaceGrp::OnClickCheckGrpBtn};
  Ui<Node> checkBtnEffect{this, "checkBtnEffect"}, checkableBtn{this, "checkableBtn"},
      uncheckableBtn{this, "uncheckableBtn"};
  // Optional because a group can't be made without a message; empty until the first Show.
  std::optional<LadderWarRaceGrp> group;
  Callback<void(const LadderWarRaceGrp&)> onCheck;
};
