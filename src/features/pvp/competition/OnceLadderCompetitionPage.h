#pragma once
#include "features/pvp/competition/ChampionPKCell.h"
#include "features/pvp/ladder_war/LadderWarPage.h"
#include "render/page_models/UIModelKit.h"
#include "ui/texts/TimeLeftLabel.h"

struct OnceLadderCompArgs {
  int VSGroupId = 0;
  RaceType raceType = RaceType::RaceNone;
  int regionInfo = 0;  // 1 to 4: the region; 5: the top race
};

// One of the two, and those who cheer for them.
class LadderCompetitor : public Component {
 public:
  void Show(const LadderCompetitionPlayerData& player, bool isSupported);
  void ShowNobody();
  void ShowSupporters(const LadderCompetitionPlayerData& player, bool isSupported);
  void PlayOpening();
  void PlayThanks();

  Ui<Button> support{this, "support"};
  Ui<Text> playerName{this, "playerName"}, playerServer{this, "playerServer"};

 private:
  Ui<UIModelKit> model{this, "model"};
  Ui<Text> fightPower{this, "fightPower"}, supporters{this, "supporters"};
  Ui<Node> details{this, "details"}, supported{this, "supported"};
  std::pair<int, int> look;  // hero and outfit
  int modelId = 0;
};

// A pairing of the ladder war and its bouts. Until shortly before the first one others may cheer for one side.
class OnceLadderCompetitionPage : public LadderWarPage {
 public:
  using Parameter = OnceLadderCompArgs;
  static Parameter Sample();
  void DoOpen() override;
  void DoReopen() override { ShowPairing(); }

 private:
  enum class Phase { None, GetReady, Prepare, Fighting, End };

  void OnCreate() override;
  void OnFrame() override;
  void ShowPairing();
  void AskAgainLater();
  void AskForPairing();
  void OnLadderCompetitionUpdate();
  void OnLadderCompetitionSupportUpdate();
  void OnLadderCompetitionSupport();
  Phase CurrentPhase() const;
  void ShowPhase(Phase now);
  Routine OnClickSupport(bool isRight);
  void OpenTree();
  LadderCompetitor& SideOf(bool isLeft) { return isLeft ? *left : *right; }

  Ui<LadderCompetitor> left{this, "left"}, right{this, "right"};
  Ui<Text> ladderCompetitionName{this, "ladderCompetitionName"}, FightState{this, "FightState"};
  Ui<Text> session{this, "session"}, sessionState{this, "sessionState"};
  Ui<TimeLeftLabel> prepareTime{this, "prepareTime"};
  Cell<ChampionPKCell> cellInstance{this, "cellInstance"};
  Ui<Button> treeBtn{this, "treeBtn", &OnceLadderCompetitionPage::OpenTree};
  OnceLadderCompArgs pairing;
  Phase phase = Phase::None;
  bool isOpenPage = false;  // nothing has been shown yet
};
