#pragma once
#include "engine/lists/InfiniteList.h"
#include "engine/widgets/Choices.h"
#include "features/pvp/LadderManager.h"
#include "features/ranks/LadderRankTitle.h"
#include "render/page_models/UIModelKit.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"

namespace msg {
struct RankInfo;
struct SCGetRankData;
}

// The ladders: how the player and the best stand in each, and the search for an opponent.
class LadderMatchPage : public QXPage {
 public:
  static constexpr auto Intended = "fight:lastSeasonBtn";  // it comes back to the present season
  static void Sample();

  void OnCreate() override;
  void DoOpen() override;
  void DoClose(bool immediately) override;
  void NotifyCoverPageRemove() override;
  void OnFrame() override;
  void PlayBubble();  // the captain says something
  void Say(std::string_view words, float seconds) {
    modelKit->PlayBubble(words, seconds, {-70, 0});
  }  // beside the list

 protected:
  static void PrepareSample(bool isNewLadder, LadderType type);

 private:
  // What is shown.
  void AskForLadder(int type) { Run(ShowLadder(type)); }
  Routine ShowLadder(int type);
  void RefreshLadderInfo();
  bool IsOffered(LadderType type) const;
  void ShowTabs();
  void ShowHints();
  void ShowStanding(const LadderZoneInfo& zone);
  void ShowMatch(const LadderZoneInfo& zone);
  void ShowRanks();
  void CreateRankList(const msg::SCGetRankData& reply);
  void ClickRankItem(const msg::RankInfo& player);
  void CancelMatch();

  // The search.
  void OnClickMatchBtn() { Run(Match()); }
  Routine Match();
  bool RefusesMatch(const LadderZoneInfo& zone) const;
  bool IsFormationFull() const;
  void OnClickMatchCancelBtn();

  // The captain, for whom the model of a stranger stands in while the pinnacle is closed.
  void RefreshModel();
  void OpenPinnacle();
  void AnnouncePinnacle();
  Routine ShowPinnacleOpening(int captainModel);
  Routine WalkOff();

  void SelectLadderType(int type);
  Routine SwitchBehindMask(int type);
  void AdjustArrary();
  Routine AdjustTrio();
  void LadderRaceShop();
  void RankReward();
  void OpenRankPage();
  void OpenChallengeRecord();
  void OpenLadderDailyTaskPage() { OpenPage("LadderDailyTaskPage"); }
  void OnHelpBtn();

  Choices<Toggle> tabs{this, "tabs", 5, &LadderMatchPage::SelectLadderType, 1};
  Ui<Text> newIntegral{this, "newIntegral"}, newRank{this, "newRank"}, rankName{this, "rankName"};
  Ui<GroupSpriteKit> spriteKit{this, "spriteKit"};  // the division
  Ui<Text> timeText{this, "timeText"}, tipText{this, "tipText"}, matchTime{this, "matchTime"};
  Ui<Node> matchPanel{this, "matchPanel"}, noRankTip{this, "noRankTip"};
  Ui<Button> matchBtn{this, "matchBtn", &LadderMatchPage::OnClickMatchBtn};
  Ui<Button> matchCanelBtn{this, "matchCanelBtn", &LadderMatchPage::OnClickMatchCancelBtn};
  Ui<UIModelKit> modelKit{this, "modelKit"};
  Ui<Node> pinnacleOpenEffectRoot{this, "pinnacleOpenEffectRoot"};
  Ui<LadderRankTitle> ladderTitle{this, "ladderTitle"};
  Ui<InfiniteList> newScroll{this, "newScroll"};
  Ui<Button> formationBtn{this, "formationBtn", &LadderMatchPage::AdjustArrary};
  Ui<Button> shopBtn{this, "shopBtn", &LadderMatchPage::LadderRaceShop};
  Ui<Button> rewardBtn{this, "rewardBtn", &LadderMatchPage::RankReward};
  Ui<Button> rankBtn{this, "rankBtn", &LadderMatchPage::OpenRankPage};
  Ui<Button> recordBtn{this, "recordBtn", &LadderMatchPage::OpenChallengeRecord};
  Ui<Button> taskBtn{this, "taskBtn", &LadderMatchPage::OpenLadderDailyTaskPage};
  Ui<Button> helpBtn{this, "helpBtn", &LadderMatchPage::OnHelpBtn};

  LadderType curType = LadderType::None, listedType = LadderType::None;  // shown; whose ranking was asked for
  int modelId = 0, listedRanking = 0;
  bool isRefresh = false;  // the time of the search runs
  bool isPlayOpenPinnacleEffect = false;
  Running opening, switching;
};

// Its look for the newer ladders.
class LadderMatchPageNew : public LadderMatchPage {
 public:
  static void Sample() { PrepareSample(true, LadderType::PRACTICE); }
};
