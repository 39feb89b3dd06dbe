#pragma once
#include "engine/lists/InfiniteList.h"
#include "engine/widgets/Slider.h"
#include "protocol/union.h"
#include "ui/pages/QXPage.h"

// The player's union: its news, what it owes, and its members.
class UnionInfoPage : public QXPage {
 public:
  static constexpr auto Intended = "fight:quit";  // whoever has left sees no more of it
  enum class SortType { Job = 1, Name, Level, FightPower, Contribution, State };

  void DoOpen() override;
  void DoReturn() override;
  bool IsTransfing() const { return isTransfing; }  // another president has been named, and may still refuse

  void ClickSort(SortType sortType);
  void ClickChangeUnionInfo(msg::UnionNotice type);

 private:
  void ListenToCards();
  static void AskForMembers();
  void ShowHall(const msg::SCEnterMeetingHall& hall);
  void SetUnionInfo(const msg::SCEnterMeetingHall& hall);
  void ShowLevel();
  void RefreshBoardInfo();
  void UnionFundInfoUpdate();
  void GetSortInfo(SortType sortType, bool ascending);

  void NoticeMailFire() { Run(MailNotice()); }
  Routine MailNotice();
  void OnLackUnionFunDayButton() { Run(PayFund()); }
  Routine PayFund();
  void ApplyListClick() { Run(ShowApplications()); }
  static Routine ShowApplications();
  void QuitUnionClick() { Run(Quit()); }
  static Routine Quit();
  void ClickUpdateBuild();
  void UnionSearchClick() { OpenPage("UIUnionRankPage"); }
  void UnionNewSearchClick() { OpenPage("UIUnionListPage"); }
  void EnterManor();

  Ui<Text> title{this, "title"}, idText{this, "idText"}, unionLev{this, "unionLev"};
  Ui<Slider> levSlider{this, "levSlider"};
  Ui<Button> upTween{this, "upTween", &UnionInfoPage::ClickUpdateBuild};
  Ui<Text> member{this, "member"}, onlineNum{this, "onlineNum"}, unionFund{this, "unionFund"};
  Ui<Button> polishingObj{this, "polishingObj", &UnionInfoPage::OnLackUnionFunDayButton};
  Ui<Text> noticeText{this, "noticeText"}, billboardText{this, "billboardText"};
  Ui<Button> noticeMail{this, "noticeMail", &UnionInfoPage::NoticeMailFire};
  Ui<Button> applyBtn{this, "applyBtn", &UnionInfoPage::ApplyListClick};
  Ui<Button> enterUnionBtn{this, "enterUnionBtn", &UnionInfoPage::EnterManor};
  Ui<Button> seaFightRank{this, "seaFightRank", &UnionInfoPage::UnionSearchClick};
  Ui<Button> otherUnions{this, "otherUnions", &UnionInfoPage::UnionNewSearchClick};
  Ui<Button> quit{this, "quit", &UnionInfoPage::QuitUnionClick};
  Ui<InfiniteList> scroll{this, "scroll"};

  std::vector<msg::Ref<msg::UnionMemberShowInfo>> infoList;  // as they are shown
  bool isFirstOpen = true;                                   // the player comes first until they sort
  bool sort = true;                                          // the next press sorts upwards
  SortType order = SortType::Job;                            // as they are sorted,
  bool keepsOrder = false;                                   // and will be when the server has told them anew
  bool isHaveSendMail = false, isTransfing = false;
};
