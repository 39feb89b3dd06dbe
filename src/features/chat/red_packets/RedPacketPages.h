/*
 * Declares the three red packet pages: the opened packet, the list of its takers, and the form for
 * handing one out. The opened packet carries its own RedPacketDetails as a back side, and the list
 * page shows the same widget by itself.
 */
#pragma once
#include "engine/widgets/InputField.h"
#include "features/chat/red_packets/RedPacketDetails.h"
#include "features/chat/red_packets/SnatchRedPacketContent.h"
#include "ui/pages/QXPage.h"
#include "ui/tabs/UITab.h"
#include "ui/tweens/UGUITweens.h"

// The packet that the player has opened. It can be turned over, to who got how much.
class RedPacketSendPage : public QXPage {
 public:
  static std::shared_ptr<RedPacketChatMsg> Sample();
  void DoOpen() override;

 private:
  void OnClickRedPacketDetialPage();
  void TurnOver(const msg::SCLookOneUnionRedPacket& reply);
  // Shows either the back or the front, so the two are not on view together.
  void ShowAnother(bool isTurned);

  Ui<SnatchRedPacketContent> redPacketContent{this, "redPacketContent"};
  Ui<UGUITweenRotation> tween{this, "tween"};
  Ui<RedPacketDetails> detialPage{this, "detialPage"};
  Ui<Button> detialBtn{this, "detialBtn", &RedPacketSendPage::OnClickRedPacketDetialPage};
  // Set by DoOpen from the page parameter. The details button and TurnOver both need it, and
  // DoOpen closes the page when it is null.
  std::shared_ptr<RedPacketChatMsg> chatMsg;
};

class RedPacketDetialPage : public QXPage {
 public:
  static RedPacketDetialParmas Sample();
  void DoOpen() override;

 private:
  Ui<RedPacketDetails> details{this, "details"};
};

// Where the player hands one out: of which kind, and with which words.
class RedPacketSnatchPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void TakeKinds(const msg::SCEnterSendUnionRedPacket& reply);
  void OnValueChange(int tab);
  void SendRedPacketMsg();
  void ShowReward(const msg::SCSendUnionRedPacket& reply);

  Ui<UITab> kinds{this, "kinds"};
  Ui<RedPacketConent> redPktContent{this, "redPktContent"};
  Ui<Text> redPacketType{this, "redPacketType"}, packetContain{this, "packetContain"};
  Ui<Text> packetGetNum{this, "packetGetNum"}, sendedPacket{this, "sendedPacket"}, tipsText{this, "tipsText"};
  Ui<InputField> leaveMsg{this, "leaveMsg"};
  Ui<Button> sendBtn{this, "sendBtn", &RedPacketSnatchPage::SendRedPacketMsg};

  // The kinds on offer, in the order of the tabs, each with a table row.
  std::vector<msg::Ref<msg::UnionRedPacketSendAndGetInfo>> cacheData;
  // Set together with costItem by OnValueChange; SendRedPacketMsg checks the one and sends the
  // other, so they must belong to the same kind.
  int redPacketId = 0;
  msg::ItemBase costItem;
};
