#pragma once
#include "engine/widgets/Choices.h"
#include "protocol/contacts.h"
#include "ui/pages/QXPage.h"

struct FriendLuckPageParams {
  int64_t friendId = 0;
};

// A hero whom somebody was lucky to hire, and who was glad with them.
class LikeItem : public Component {
 public:
  void SetData(const msg::FortuneInfo& info, Callback<void(int64_t)> liked);
  void OnClickLike();

 private:
  Ui<Text> luckText{this, "luckText"}, likeNames{this, "likeNames"};
  Ui<Node> likeIcon{this, "likeIcon"}, likeParent{this, "likeParent"};
  Ui<Button> likeBtn{this, "likeBtn", &LikeItem::OnClickLike};
  int64_t guidId = 0;
  Callback<void(int64_t)> like;
};

// The latest lucky draws of a friend, or the player's own.
class FriendLuckPage : public QXPage {
 public:
  using Parameter = FriendLuckPageParams;
  static Parameter Sample();

  void DoOpen() override;

 private:
  void OnClickTab(int btnId);
  void AskForLuck();
  void SCGetFortuneInfo(const msg::SCGetFortuneInfo& reply);

  Choices<Toggle> tabArray{this, "tabArray", 2, &FriendLuckPage::OnClickTab};
  Cell<LikeItem> likeItem{this, "likeItem"};
  Ui<Node> emptyText{this, "emptyText"};
  int64_t tempId = 0;  // whose draws are shown
};
