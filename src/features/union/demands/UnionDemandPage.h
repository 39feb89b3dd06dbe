#pragma once
#include "protocol/union.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

// What a member is short of: fragments of one hero.
class OtherDemandItem : public Component {
 public:
  enum Order { CanGive = 1, HasGiven, HasNothing, Closed };  // in which demands are listed

  void SetData(const msg::Ref<msg::UnionBlagShowInfo>& info);
  static Order OrderOf(const msg::UnionBlagShowInfo& info);

 private:
  void GiveBtn();
  static int64_t FragmentsOf(int heroId);  // that the player has

  Ui<CommonIcon> itemIcon{this, "itemIcon"};
  Ui<Text> playName{this, "playName"}, playJob{this, "playJob"}, itemCount{this, "itemCount"}, itemPer{this, "itemPer"};
  Ui<Button> giveBtn{this, "giveBtn", &OtherDemandItem::GiveBtn};
  Ui<Node> givedFlag{this, "givedFlag"}, notEnogh{this, "notEnogh"};
  msg::Ref<msg::UnionBlagShowInfo> curInfo;
};

// What the members ask each other for.
class UnionDemandPage : public QXPage {
 public:
  void DoOpen() override;
  static void AskForDemands();

 private:
  void ReciveSCGetUnionBlagList(const msg::SCGetUnionBlagList& list);
  void SendDemandPage();

  Ui<Text> giveTimes{this, "giveTimes"};
  Cell<OtherDemandItem> demand{this, "demand"};
  Ui<Node> nothing{this, "nothing"};
  Ui<Button> push{this, "push", &UnionDemandPage::SendDemandPage};
  bool selfhasPush = false;  // the player has asked already
};
