/*
 * Ties the challenge page to its named nodes: a panel for the shown level, five places for heroes
 * and a row of buttons. The page reads DominateSeaData and pushes the result down through Refresh
 * and SetData, while the clicks of all three classes go the other way, into DominateSeaData or to
 * another page. None of them keeps a copy of the challenge, so a redraw is what brings a change to
 * the screen.
 */
#pragma once
#include "features/challenges/dominate_sea/DominateSeaData.h"
#include "features/team/members/SuccorRobotBubble.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

// The boss that is shown, and the way to the others.
class UIDSLevelDisplay : public Component {
 public:
  // Besides the level given, this reads the resets left and the player's progress from
  // DominateSeaData, so it has to run again when those change, even for the same level.
  void Refresh(const TableDominateBoss& level);

 private:
  void SetBossPic(const TableDominateBoss& level);
  void OnInfoBtn();
  void OnNextBtn();
  void OnPrevBtn();
  void OnResetBtn();

  Ui<Text> heroNameTxt{this, "heroNameTxt"}, levelNameTxt{this, "levelNameTxt"}, resetNum{this, "resetNum"};
  Ui<Button> infoBtn{this, "infoBtn", &UIDSLevelDisplay::OnInfoBtn};
  Ui<Button> nextBtn{this, "nextBtn", &UIDSLevelDisplay::OnNextBtn};
  Ui<Button> prevBtn{this, "prevBtn", &UIDSLevelDisplay::OnPrevBtn};
  Ui<Button> resetBtn{this, "resetBtn", &UIDSLevelDisplay::OnResetBtn};
  Ui<Node> finishedIcon{this, "finishedIcon"}, cantChooseIcon{this, "cantChooseIcon"};
  Ui<TextureKit> heroTex{this, "heroTex"};
};
extern template ClassInfo& ClassInfo::Of<UIDSLevelDisplay>();

// A place in the formation, with what its owner says.
class UIDSTeamHero : public Component {
 public:
  // The pointer leads into _heros and is used only during the call; keeping it would leave it
  // dangling once that list is rebuilt.
  void SetData(const TheRoadOfTheStrong::DSHeroData* hero);  // none: nobody
  void Say(const std::string& words) { bubble->PlayBubble(words); }

 private:
  // Opens the formation whichever place is clicked, an empty one or a teammate's included.
  void OnClickHero();

  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> nameTxt{this, "nameTxt"};
  Ui<Node> selfImg{this, "selfImg"}, readyImg{this, "readyImg"}, emptyImg{this, "emptyImg"};
  Ui<Button> areaBtn{this, "areaBtn", &UIDSTeamHero::OnClickHero};
  Ui<SuccorRobotBubble> bubble{this, "bubble"};
};
extern template ClassInfo& ClassInfo::Of<UIDSTeamHero>();

// A chain of bosses, each harder than the last, that a player fights alone or with their team.
class DominateSeaPage : public QXPage {
 public:
  static constexpr auto Intended = "fight:nextBtn";  // it comes back to the level that is fought next
  void DoOpen() override;
  void DoClose(bool immediately) override;
  // Answers both update events and also runs on opening, possibly before the server has told
  // anything.
  void DoRefresh() override;

 private:
  void RefreshFormation();
  void RefreshLevelInfo();
  void RefreshBtnState();
  void OnChat(int64_t fromId, const std::string& content);

  void OnChatBtn();
  void OnQuickTeamBtn();
  void OnCheckTeamBtn();
  void OnCheckArrayBtn();
  void OnStartChallengeBtn();
  // Only a request: the ready mark and the buttons change when the server's answer reaches
  // TakeReady, which raises the formation event.
  void OnSetReadyBtn() { DominateSeaData::CSDominateReady(true); }
  void OnCancelReadyBtn() { DominateSeaData::CSDominateReady(false); }

  Ui<UIDSLevelDisplay> levelDisplay{this, "levelDisplay"};
  // Place n shows entry n of _heros; an entry beyond the fifth would not be drawn.
  UiList<UIDSTeamHero> heroSolts{this, "heroSolts", 5};
  Ui<Text> recommendHeroTxt{this, "recommendHeroTxt"}, heroNumLimitTxt{this, "heroNumLimitTxt"};
  Ui<CommonIconCreateTools> rewardsTsm{this, "rewardsTsm"};
  Ui<Node> doubleIcon{this, "doubleIcon"};
  Ui<Button> chatBtn{this, "chatBtn", &DominateSeaPage::OnChatBtn};
  Ui<Button> quickTeam{this, "quickTeam", &DominateSeaPage::OnQuickTeamBtn};
  Ui<Button> checkTeamBtn{this, "checkTeamBtn", &DominateSeaPage::OnCheckTeamBtn};
  Ui<Button> checkArrayBtn{this, "checkArrayBtn", &DominateSeaPage::OnCheckArrayBtn};
  Ui<Button> startChallengeBtn{this, "startChallengeBtn", &DominateSeaPage::OnStartChallengeBtn};
  Ui<Button> setReadyBtn{this, "setReadyBtn", &DominateSeaPage::OnSetReadyBtn};
  Ui<Button> cancelReadyBtn{this, "cancelReadyBtn", &DominateSeaPage::OnCancelReadyBtn};
};
