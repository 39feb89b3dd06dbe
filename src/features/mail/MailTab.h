#pragma once
#include "engine/lists/InfiniteList.h"
#include "features/friends/tabs/FriendTabBase.h"
#include "features/mail/MailDetailedContent.h"

class MailSVContent;

// The mailbox in the page of friends: the list, and beside it the mail that is read.
class MailTab : public FriendTabBase {
 public:
  void RegistHandler() override;
  void Init() override;

 private:
  void Refresh() override;
  void ShowRows();
  void ShowDetail();
  void ShowAfterDeletion();
  void OnSelectMail(int64_t mailId);
  void OnOneReciveMails();
  void OnOneDelateMails() { Run(DeleteAll()); }
  Routine DeleteAll();

  Ui<InfiniteList> SVContent{this, "SVContent"};
  Ui<Text> MailCountText{this, "MailCountText"};
  Ui<Node> EmptyText{this, "EmptyText"}, EmetyObj{this, "EmetyObj"};
  Ui<MailDetailedContent> MailDetailObj{this, "MailDetailObj"};
  Ui<Button> ReceiveBtn{this, "TakeAllBtn", &MailTab::OnOneReciveMails};
  Ui<Button> DelateBtn{this, "DelateBtn", &MailTab::OnOneDelateMails};

  int64_t curSelectId = 0;  // the mail that is read; 0: none
};
