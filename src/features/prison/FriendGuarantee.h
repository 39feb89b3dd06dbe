#pragma once
#include "engine/lists/InfiniteList.h"
#include "features/prison/SeekHelpCell.h"
#include "ui/pages/QXPage.h"

// Friends who may vouch for the player, so that they are let out of prison. Who of them was asked already, the server
// tells for a few at a time, as they come into view.
class FriendGuarantee : public QXPage {
 public:
  void DoOpen() override;

 private:
  void GetFriendsList();
  void Fill(SeekHelpCell& row, const msg::FriendInfo& person, int index);
  void SendSocketRequest(int page);
  void SetFreindGuarantee(const msg::SCQueryRequestGuaranteeFriends& reply);
  void SetGuraranteeData(const msg::SCRequestGuarantee& reply);
  void OnClickAllRequest();

  Ui<InfiniteList> scroll{this, "scroll"};
  Ui<Node> nobodyTips{this, "nobodyTips"};
  Ui<Button> allBtn{this, "allBtn", &FriendGuarantee::OnClickAllRequest};
  std::vector<msg::Ref<msg::FriendInfo>> friendsList;
  std::map<int64_t, msg::RequestGuaranteeFriend> requsetList;  // by player
  std::set<int> askedPages;
};
