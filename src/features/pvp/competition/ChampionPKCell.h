#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/pvp/LadderCompetitionRecords.h"
#include "ui/pictures/TextureKit.h"

// A fighter of a bout, and how it ended for them.
class ChampionPKSide : public Component {
 public:
  void Show(const LadderCompetitionPlayerData& player, const OnceCompetitionData& bout);

 private:
  Ui<TextureKit> headIcon{this, "headIcon"};
  Ui<Text> level{this, "level"}, playerName{this, "playerName"}, server{this, "server"};
  Ui<Node> winIcon{this, "winIcon"}, loseIcon{this, "loseIcon"}, tieIcon{this, "tieIcon"};
};

// A bout of a pairing. Who fights in it sets a formation and enters, others watch, and afterwards all see the
// recording.
class ChampionPKCell : public Component {
 public:
  void SetPKCellData(const OnceCompetitionData& data, bool isCurrentFight);

 private:
  void OnFrame() override;
  msg::CompetitionState StateNow() const;
  void ShowState();
  bool isInCD();
  void OnClickToBattle();
  void OnClickPlayBack();
  void OnClickSetFormation();
  void PlayRecording() const;

  Ui<ChampionPKSide> left{this, "left"}, right{this, "right"};
  Ui<Text> FightRound{this, "FightRound"}, FightTime{this, "FightTime"}, PnumVPnum{this, "PnumVPnum"};
  Ui<Node> StartPrepare{this, "StartPrepare"}, Prepare{this, "Prepare"}, Fighting{this, "Fighting"},
      Finish{this, "Finish"};
  Ui<Button> Enter{this, "Enter", &ChampionPKCell::OnClickToBattle};
  Ui<Button> Watch{this, "Watch", &ChampionPKCell::OnClickPlayBack};
  Ui<Button> ChangePosition{this, "ChangePosition", &ChampionPKCell::OnClickSetFormation};
  Ui<Node> WaitFight{this, "WaitFight"}, currentEffect{this, "currentEffect"};

  OnceCompetitionData bout;
  msg::CompetitionState fightState = {};  // as the clock has it
  bool isMyFight = false, isGetReady = false;
  std::optional<double> lastClickTime;
};
