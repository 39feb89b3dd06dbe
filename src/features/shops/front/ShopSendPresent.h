/*
 * Declares the panel that offers a chosen good to friends, and the row that shows one of them; the
 * opener fills a Present and hands it to OpenAndInit.
 */
#pragma once
#include "engine/lists/InfiniteList.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/icons/CommonIcon.h"

namespace msg {
// Declared only, so that this header needn't include the protocol's.
struct FriendInfoData;
struct SCSendGift;
}

class PresentFriendRow : public Component {
 public:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> name{this, "name"};
  Ui<Button> send{this, "send"};
};

// The friends who may get what the player has chosen in the mall.
class ShopSendPresent : public Component {
 public:
  struct Present {
    int goodIndex = 0, quantity = 1;
    std::string name = {};
    int64_t costDiamond = 0;  // for one
    int64_t leftDiamondCount = 0;
    // Close calls this each time without testing it, so the opener has to supply it.
    Callback<void()> onClose = {};
  };
  void OpenAndInit(Present chosen);

 private:
  Routine ShowFriends();
  Routine Send(msg::Ref<msg::FriendInfoData> receiver);
  void Close();

  Ui<InfiniteList> content{this, "content"};
  Ui<Text> LeftDiamondNumText{this, "LeftDiamondNumText"};
  Ui<Node> TipText{this, "TipText"};
  Ui<Button> closeBtn{this, "closeBtn", &ShopSendPresent::Close};
  Present present;
};
extern template ClassInfo& ClassInfo::Of<ShopSendPresent>();
