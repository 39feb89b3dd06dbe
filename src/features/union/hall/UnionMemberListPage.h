/*
 * Declares the page that lists a union's members, the parameters it opens with and the row it
 * repeats. The caller passes the name along with the id, because the title is set before the reply
 * arrives.
 */
#pragma once
#include "engine/lists/InfiniteList.h"
#include "protocol/union.h"
#include "ui/pages/QXPage.h"

struct UnionMemberPageParams {
  int64_t unionId = 0;
  std::string unionName = {};
};

class UnionMemberItem : public Component {
 public:
  void Reload(const msg::Ref<msg::UnionMemberShowInfo>& info);

 private:
  void Click();

  Ui<Button> card{this, "card", &UnionMemberItem::Click};
  Ui<Text> member{this, "member"}, playerName{this, "playerName"}, level{this, "level"}, power{this, "power"};
  // The record of the last Reload, which Click passes on to the member card.
  msg::Ref<msg::UnionMemberShowInfo> item;
};

// The members of any union.
class UnionMemberListPage : public QXPage {
 public:
  using Parameter = UnionMemberPageParams;
  static Parameter Sample() { return {.unionId = 2, .unionName = "Driftwood"}; }
  void DoOpen() override;

 private:
  void ShowMembers(const msg::SCGetUnionMemberWithUnion& reply);

  Ui<Text> title{this, "title"};
  Ui<InfiniteList> scrollView{this, "scrollView"};
};
