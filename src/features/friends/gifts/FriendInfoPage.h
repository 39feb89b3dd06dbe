#pragma once
#include "engine/widgets/Slider.h"
#include "features/friends/gifts/GiftItem.h"
#include "features/heroes/LevelUpFlashSlider.h"
#include "protocol/contacts.h"
#include "ui/pages/QXPage.h"

struct FriendInfoPageParams {
  int64_t friendId = 0;
};

// One thing that brings friends closer, and how much of it counted today.
class FriendshipItem : public Component {
 public:
  void SetData(const msg::FriendlyDegreeInfo& info);

 private:
  Ui<Text> instro{this, "instro"}, num{this, "num"};
};

// How close the player and a friend are, what brings them closer, and the gifts that the player may give.
class FriendInfoPage : public QXPage {
 public:
  using Parameter = FriendInfoPageParams;
  static Parameter Sample();

  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void SCGetSendGifts(const msg::SCGetSendGifts& reply);
  void AskWhatCounts();
  void RefreshLevel();
  void ShowProgress(float from, float to, int steps);
  void ClickGiveGift(int itemId, int times);
  Routine GiveAfterQuestion(int itemId, int times);
  void Celebrate();
  void OpenLuck();
  std::string StoredLevel() const { return fmt::format("Friendvalue{}", friendId); }

  Ui<TextureKit> headIcon{this, "headIcon"};
  Ui<Text> friendName{this, "friendName"}, instro{this, "instro"}, num{this, "num"};
  Ui<Slider> slider{this, "slider"};
  Ui<LevelUpFlashSlider> flashSlider{this, "flashSlider"};
  Ui<Node> effectParent{this, "effectParent"}, maxLevel{this, "maxLevel"};
  UiList<Node> heartList{this, "heartList", 5};
  Cell<FriendshipItem> friendshipItem{this, "friendshipItem"};
  Ui<Button> luckBtn{this, "luckBtn", &FriendInfoPage::OpenLuck};
  Cell<GiftItem> giftItem{this, "giftItem"};

  int64_t friendId = 0;
  int sliderId = 0;      // the level that the bar shows; 0: none yet
  bool canClick = true;  // else a gift is on its way
};
