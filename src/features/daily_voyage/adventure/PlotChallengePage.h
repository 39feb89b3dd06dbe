#pragma once
#include <map>

#include "features/daily_voyage/adventure/PlotChallengePageChapter.h"
#include "ui/pages/QXPage.h"

// The adventure of the growth road: a book of chapters, each of which is a task that the player is led through.
class PlotChallengePage : public QXPage {
 public:
  static constexpr auto Intended = "fight:itemBtn fight:rightArrow";  // it comes back to the chapter that is under way
  static constexpr int Group_Count = 7;                               // chapters that are shown at a time

  void OnCreate() override;
  void DoOpen() override;

 private:
  void OnReceiveAdventureBreifMsg(const msg::SCGetTimeLimitAdventureInfo& reply);
  void OnReceiveAdventureMsg(const msg::SCTimeLimitAdventureChapter& reply);

  bool SetCurrentChapter(const msg::Ref<msg::AdventureChapterInfo>& chapter);
  std::string IconOf(int chapterId) const;
  void InitCurAcceptGotoBtn();
  Routine TurnPage();

  int GroupStart(int chapterId) const { return (chapterId - 1) / Group_Count * Group_Count + 1; }
  bool HasChapter(int chapterId) const { return chapterId > 0 && chapterId <= std::ssize(chpaterBreifInfoList); }
  void ShowGroup(int chapterId);
  void ChooseItem(const PlotChallengePageItem& chosen);
  void OnNextGroupClick() { Run(ChangeGroup(GroupStart(ChapterId()) + Group_Count)); }
  void OnPreviousGroupClick() { Run(ChangeGroup(GroupStart(ChapterId()) - Group_Count)); }
  Routine ChangeGroup(int chapterId);
  void OnChapterItemClick(PlotChallengePageItem& item);
  void RefreshRightPart(int chapterId);
  Routine AskChapter(int chapterId);

  void OnAcceptGotoClick();
  Routine AcceptTask(msg::AdventureChapterBreif chapter);
  void GoOnWithTask(int taskId);
  void ClosePlotPage();

  int ChapterId() const { return currentChapterInfo ? int{currentChapterInfo->breif->chapterId} : 0; }

  Ui<Text> curChaptTitle{this, "curChaptTitle"};
  Ui<PlotChallengePageChapter> chapterDetailInfo_Back{this, "chapterDetailInfo_Back"};
  Ui<PlotChallengePageChapter> chapterDetailInfo_Front{this, "chapterDetailInfo_Front"};
  Ui<Button> acceptGotoBtn{this, "acceptGotoBtn", &PlotChallengePage::OnAcceptGotoClick};
  Ui<Node> acceptGoToBtnParticle{this, "acceptGoToBtnParticle"};
  Ui<Node> itemsAnimator{this, "itemsAnimator"};  // fades the buttons of a group
  UiList<PlotChallengePageItem> chaptItem{this, "chaptItem", Group_Count};
  Ui<Button> leftArrow{this, "leftArrow", &PlotChallengePage::OnPreviousGroupClick};
  Ui<Button> rightArrow{this, "rightArrow", &PlotChallengePage::OnNextGroupClick};
  Ui<Node> preventClick{this, "preventClick"};  // while something moves
  Ui<Button> closeBtn{this, "closeBtn", &PlotChallengePage::ClosePlotPage};
  Setting<std::string> turnPageSoundName{this, "turnPageSoundName", "TurnPage"};

  msg::Ref<msg::AdventureChapterInfo> currentChapterInfo;
  std::vector<msg::Ref<msg::AdventureChapterBreif>> chpaterBreifInfoList;  // from chapter 1 on
  Handle<Node> selectEffect;                                               // lies on the chosen chapter's button
  Running turning;
};
