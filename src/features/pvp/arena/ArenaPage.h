/*
 * Holds the state of the arena page and ties its buttons to their handlers. Server data lands in
 * dataPlayer and cachePlayer, and the handlers decide from these what the player may do. Buttons
 * whose work waits for a reply or a confirmation go through a short method that runs a Routine;
 * the others act at once.
 */
#pragma once
#include "features/pvp/arena/ArenaItemInfo.h"
#include "protocol/arena.h"
#include "render/page_models/UIModelKit.h"
#include "ui/buttons/ButtonCDComponent.h"
#include "ui/pages/QXPage.h"

// The player's place in the arena, and four rivals.
class ArenaPage : public QXPage {
 public:
  int MyRank() const { return dataPlayer.rank; }  // 0: not known yet

  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  using Rival = msg::Ref<msg::ArenaPlayer>;

  void Show(const std::vector<Rival>& rivals, const msg::Ref<msg::PlayerArenaData>& own);
  void ShowNumbers();
  void SetModel();
  Routine ShowRivals();
  // The index is that of the card and of the rival in cachePlayer alike, so it must be below the
  // size of both.
  void RefreshItem(size_t index);

  void ClickChallenge(const Rival& opponent) { Run(Challenge(opponent)); }
  Routine Challenge(Rival opponent);
  // True means that the challenge must not go on, even when more attempts have just been offered.
  bool RefusesChallenge();
  void QuickChallenge(const Rival& opponent);
  void SCArenaSweep(const msg::SCArenaSweep& reply);

  void ClickRefresh() { Run(RefreshRivals()); }
  Routine RefreshRivals();
  void ArenaNumAdd();
  // Called back with the number of attempts gained, both from a refused challenge and from the add
  // button.
  void AddChallenges(int count);
  void Sweep5Time();
  void OpenDefensiveTeam() { Run(EditDefence()); }
  void LookAtGuards() { OpenPage("AreanDefensivePage"); }
  Routine EditDefence();
  void ArenaRewardClick() { OpenPage("ArenaRewardPage"); }
  void ArenaRankClick() { OpenPage("UIArenaRankPage"); }
  void PrestigeStores();
  void OpenChallengeRecord();

  Ui<Text> myRank{this, "myRank"}, myFightPower{this, "myFightPower"};
  Ui<Text> fightTime{this, "fightTime"}, refrshTime{this, "refrshTime"};
  Ui<UIModelKit> uiModelKit{this, "uiModelKit"};
  UiList<ArenaItemInfo> list{this, "list", 4};
  Ui<Node> tweenMask{this, "tweenMask"};  // nobody is challenged while the cards move
  Ui<Button> refreshBtn{this, "refreshBtn", &ArenaPage::ClickRefresh};
  Ui<Button> addBtn{this, "addBtn", &ArenaPage::ArenaNumAdd};
  Ui<Button> sweepBtn{this, "sweepBtn", &ArenaPage::Sweep5Time};
  Ui<ButtonCDComponent> sweepBtnCd{this, "sweepBtnCd"};
  Ui<Button> guardsBtn{this, "guardsBtn", &ArenaPage::LookAtGuards};
  Ui<Button> defenceBtn{this, "defenceBtn", &ArenaPage::OpenDefensiveTeam};
  Ui<Button> rewardBtn{this, "rewardBtn", &ArenaPage::ArenaRewardClick};
  Ui<Button> rankBtn{this, "rankBtn", &ArenaPage::ArenaRankClick};
  Ui<Button> shopBtn{this, "shopBtn", &ArenaPage::PrestigeStores};
  Ui<Button> recordBtn{this, "recordBtn", &ArenaPage::OpenChallengeRecord};

  std::vector<Rival> cachePlayer;  // the best first
  msg::PlayerArenaData dataPlayer;
  // The model that stands in uiModelKit, or 0 when the kit is cleared. The two must change
  // together.
  int modelId = 0;
  bool isFirst = true;  // the cards have yet to come in
  // The latest run of ShowRivals, kept so that Show can stop it when new rivals arrive.
  Running showing;
};
