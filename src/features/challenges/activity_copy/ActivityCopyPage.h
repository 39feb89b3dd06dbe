/*
 * Declares the page that shows one kind of activity copy at a time and lets the player choose a
 * chapter, fight, add attempts or sweep. Its methods meet in shared state: the server's infos by
 * type, the kind that is shown, its table row and the chosen chapter. A sweep shows the path:
 * ClickCopySweepBtn reads kind and Current() to pick SweepTimed or SweepChapter, a sweep that goes
 * through ends in QuickFight, and that opens the result page. The kind has to be set before
 * Current() is used.
 */
#pragma once
#include "engine/lists/ScrollView.h"
#include "features/challenges/activity_copy/ActivityCopyTabCell.h"
#include "features/challenges/activity_copy/ActivityCopyType.h"
#include "features/challenges/activity_copy/ActivityRaidChapterCell.h"
#include "features/challenges/activity_copy/RewardShow.h"
#include "ui/buttons/GraySwitchButton.h"
#include "ui/pages/QXPage.h"
#include "ui/texts/TimeLeftLabel.h"

struct TableActivityRaid;

// The activity copies: five kinds of small fights for materials, money and experience. How attempts are added is in
// ActivityCopyAttempts.cpp, how copies are swept in ActivityCopySweeps.cpp.
class ActivityCopyPage : public QXPage {
 public:
  void DoOpen() override;
  void DoReopen() override;

 private:
  using Info = msg::Ref<msg::ActivityRaidInfo>;
  using Chapter = TableActivityRaidChapter;

  // The kinds.
  void ShowKinds(const msg::SCGetActivityRaidInfo& reply);
  int FirstType() const;
  void ShowTabs(int chosen);
  void SetPool(int leftTimes, std::optional<int> bought = {}, std::optional<int> itemUses = {});
  void ClickLeftBtn(int type);
  void ShowType(int type);
  void RefershCenter();
  void ShowAttempts();
  void ShowKeys();
  void ShowFestivalDrop();
  // Reads through kind and throws when the map has no info of that type, so callers check kind
  // first, as ClickCopySweepBtn does.
  const Info& Current() const { return allRaidInfos.at(kind->type); }
  bool IsRunning() const;  // a timed challenge

  // Chapters.
  void CreateRight();
  const Chapter* ChapterToSelect(const std::vector<Chapter*>& chapters);
  const Chapter* GetNextChapter(const std::vector<Chapter*>& chapters) const;
  ActivityRaidChapterCell* CellOf(int chapterId) const;
  bool IsUnlocked(const Chapter& chapter) const;
  void ForgetEffects() const;
  // A press by the player passes false, so it asks for no unlock effect.
  void Click(const Chapter& chapter) { ClickRaidChapter(chapter, false); }
  void ClickRaidChapter(const Chapter& chapter, bool isPlayEffect);
  Routine ScrollTo(Handle<ActivityRaidChapterCell> cell, bool isPlayEffect);
  void ShowRewards(const Chapter& chapter);
  void RefreshBtnState(bool showsReset = false);
  bool HasPassed(int chapterId) const;

  // Fights.
  void ChallangeBtn();
  void Fight();
  // The button is bound to a plain method, so this one starts the routine that does the work.
  void OnGiveUpBtn() { Run(GiveUp()); }
  Routine GiveUp();
  void ExplainBtn();
  void OnClickToLiftFightPointBtn();

  // Attempts.
  void AddFightCountBtn();
  // The number is ActivityCopyType::timesType; it is 0 for the timed kinds, which are entered with
  // a key instead.
  void CheckAttempts(int timesType);
  bool OfferItem(int timesType);
  Routine OfferPurchase(int timesType);
  Routine OfferKeys();
  Routine Add(int timesType, int times);

  // Sweeps.
  void ClickCopySweepBtn();
  // Not a routine itself: it only decides whether SweepChallenge may start or the player lacks a
  // key.
  void SweepTimed();
  Routine SweepChapter();
  Routine SweepChallenge();
  // The request is taken by value, so the routine owns it while it waits for the reply.
  Routine QuickFight(msg::CSActivityRaidQuickFight request);

  Cell<ActivityCopyTabCell> leftBtnItem{this, "leftBtnItem"};
  Ui<TextureKit> bgImage{this, "bgImage"};
  Ui<Text> title{this, "title"}, buff{this, "buff"}, breachText{this, "breachText"}, trainText{this, "trainText"};
  Ui<Text> stateText{this, "stateText"}, countText{this, "countText"}, timeText{this, "timeText"};
  Ui<Node> countdownPanel{this, "countdownPanel"}, titlePanel{this, "titlePanel"};
  Ui<TimeLeftLabel> countdown{this, "countdown"};
  Ui<Node> festivalDrop{this, "festivalDrop"};
  Ui<CommonIcon> dropItem{this, "dropItem"};
  Ui<Text> fightPointText{this, "fightPointText"};
  Ui<ScrollView> scrollView{this, "scrollView"};
  Cell<ActivityRaidChapterCell> rightItem{this, "rightItem"};
  Ui<RewardShow> rewardsShowPanel{this, "rewardsShowPanel"};
  Ui<GraySwitchButton> sweepBtn{this, "sweepBtn", &ActivityCopyPage::ClickCopySweepBtn};
  Ui<GraySwitchButton> switchBtn{this, "switchBtn", &ActivityCopyPage::ChallangeBtn};
  Ui<Button> giveUpBtn{this, "giveUpBtn", &ActivityCopyPage::OnGiveUpBtn};
  Ui<Button> addBtn{this, "addBtn", &ActivityCopyPage::AddFightCountBtn};
  Ui<Button> explainBtn{this, "explainBtn", &ActivityCopyPage::ExplainBtn};
  Ui<Button> liftBtn{this, "liftBtn", &ActivityCopyPage::OnClickToLiftFightPointBtn};

  std::map<int, Info> allRaidInfos;        // by type
  // Null as long as no kind is set. The entries that ActivityCopyType::Of returns live in a
  // constant table, so the page owns nothing here.
  const ActivityCopyType* kind = nullptr;  // that is shown
  // May be null; SweepTimed reads it through FieldOr for that reason.
  const TableActivityRaid* dictRaid = nullptr;
  // SweepChapter sends this id to the server, while a timed sweep leaves it out.
  int challangeChapterId = 0;  // that is chosen
  int64_t tempFightPoint = 0;  // that it calls for
};
