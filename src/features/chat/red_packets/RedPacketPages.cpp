/*
 * Shows a red packet that the player has opened, the list of who got how much, and the form for
 * handing one out. The first two take their packet from the page parameter and close when it is
 * missing. The form works through replies: DoOpen asks for the kinds, TakeKinds fills the tabs,
 * OnValueChange sets the kind and its cost, and SendRedPacketMsg sends what was set. The reply to
 * that closes the form and opens the reward page.
 */
#include "features/chat/red_packets/RedPacketPages.h"

#include "base/Find.h"
#include "base/Text.h"
#include "data/common/Currencies.h"
#include "data/items/ItemLooks.h"
#include "data/player/StaticData.h"
#include "data/union/UnionData.h"
#include "features/chat/red_packets/RedRedPacketManager.h"
#include "features/rewards/GetPageParam.h"
#include "local_servers/state/Things.h"
#include "queries/RedPacketBlo.h"
#include "tables/TableConfig.h"
#include "ui/MessageBoxManager.h"

static PageClass<RedPacketSendPage> redPacketSendPageEntry{"RedPacketSendPage", PopUp};
static PageClass<RedPacketDetialPage> redPacketDetialPageEntry{"RedPacketDetialPage", PopUp};
// This page is registered under "UIRedPacketPage", not under its class name, so whoever opens it
// must use that string.
static PageClass<RedPacketSnatchPage> redPacketSnatchPageEntry{"UIRedPacketPage"};

static RedRedPacketManager& Packets() { return Data<RedRedPacketManager>(); }

// --- an opened one

std::shared_ptr<RedPacketChatMsg> RedPacketSendPage::Sample() {
  const auto packet = std::make_shared<RedPacketChatMsg>();
  packet->ParseFromNetwork("UnionRedPacket900#1#For the cook who never gives up#0");
  packet->PlayerId = sample::Other(0).playerId;
  packet->SnatchResponse(sample::Money(msg::ItemBaseType::COIN2, 1800));
  return packet;
}

void RedPacketSendPage::DoOpen() {
  QXPage::DoOpen();
  chatMsg = Params().Is<std::shared_ptr<RedPacketChatMsg>>() ? Param<std::shared_ptr<RedPacketChatMsg>>() : nullptr;
  // The front is put up before the packet is checked, so a page that was turned over earlier
  // starts from its front again.
  ShowAnother(false);
  if (!chatMsg) return Close();
  redPacketContent->Init(chatMsg);
}

void RedPacketSendPage::OnClickRedPacketDetialPage() {
  Packets().SendLookRedPacketMsg(chatMsg->RedPacketGuid, {this, &RedPacketSendPage::TurnOver});
}

void RedPacketSendPage::TurnOver(const msg::SCLookOneUnionRedPacket& reply) {
  // The back is filled while it is still hidden. The tween is rewound first so that a second look
  // plays the turn from its start.
  detialPage->RefreshPage({chatMsg, reply.snatchInfos});
  tween->ResetToBeginning();
  tween->PlayForward();
  // The faces change places 0.2 seconds into the turn, not at its start.
  CallLater(0.2f, [this] { ShowAnother(true); });
}

void RedPacketSendPage::ShowAnother(bool isTurned) {
  detialPage.SetActive(isTurned);
  redPacketContent.SetActive(!isTurned);
}

// --- who got what

RedPacketDetialParmas RedPacketDetialPage::Sample() {
  RedPacketDetialParmas data{.chatMsg = RedPacketSendPage::Sample()};
  for (int i = 1; i < 5; ++i) {
    const auto player = sample::Other(i);
    // The four players get 400, 800, 1200 and 1600, so that the rows can be told apart.
    data.snatchInfos.push_back(msg::UnionRedPacketInfo{player.playerId, player.nickName, player.icon, 400 * i});
  }
  return data;
}

void RedPacketDetialPage::DoOpen() {
  QXPage::DoOpen();
  const auto data = Params().Is<RedPacketDetialParmas>() ? Param<RedPacketDetialParmas>() : RedPacketDetialParmas();
  if (data.chatMsg) {
    details->RefreshPage(data);
  } else {
    Close();
  }
}

// --- handing one out

void RedPacketSnatchPage::DoOpen() {
  QXPage::DoOpen();
  // Sending stays off until TakeKinds has at least one kind to offer.
  sendBtn->SetInteractable(false);
  Packets().SendEnterSendRedPacketMsg({this, &RedPacketSnatchPage::TakeKinds});
}

void RedPacketSnatchPage::TakeKinds(const msg::SCEnterSendUnionRedPacket& reply) {
  // Kinds without a table row are dropped here. The caption loop below and OnValueChange rely on
  // it, as they dereference the row without a check.
  cacheData = All(reply.sendAndGetInfos, [](const msg::UnionRedPacketSendAndGetInfo& info) {
    return RedPacketBlo::GetRedPacketTable(info.redPacketId) != nullptr;
  });
  if (cacheData.empty()) return;
  UITab::Captions names;
  for (const auto& info : cacheData)
    names.emplace_back(RedPacketBlo::GetRedPacketTable(info->redPacketId)->redPacketName);
  if (!kinds->IsInit()) kinds->InitTab(names, {this, &RedPacketSnatchPage::OnValueChange});
  // Tabs count from 1 and cacheData from 0: tab 1 stands for cacheData[0], hence the tab - 1 in
  // OnValueChange.
  kinds->SwitchTab(1);
  sendBtn->SetInteractable(true);
}

void RedPacketSnatchPage::OnValueChange(int tab) {
  const auto info = At(cacheData, tab - 1);
  if (!info) return;
  redPacketId = info->redPacketId;
  const auto& kind = *RedPacketBlo::GetRedPacketTable(redPacketId);
  const auto item = At(CommonMethod::ParseItemBase(kind.sendCost), 0);
  // A cost that yields no item leaves an empty one, so the cost of the kind chosen before does not
  // linger.
  costItem = item ? *item : msg::ItemBase{};
  const bool isSame = RedPackets::CurrencyOf(&kind).type == kind.currencyType;
  tipsText = isSame ? T("redpacketTip0") : T("redpacketTip1", CommonMethod::GetCoinName(kind.currencyType));
  redPacketType = std::string(kind.redPacketName);
  packetContain = kind.maxPerson;
  packetGetNum = Root().GetItemCountById(costItem.id, costItem.type);
  // With 2 sent and a daily maximum of 5 this reads "2/5".
  sendedPacket = fmt::format("{}/{}", info->sendNum, kind.dailySendMax);
  redPktContent->SetUIStyle(redPacketId);
}

void RedPacketSnatchPage::SendRedPacketMsg() {
  const auto refuse = [](const std::string& why) { MessageBoxManager::CreateFatalPopupWordTip(why); };
  // The count is taken afresh, as it may have changed since the tab was chosen. Holding exactly
  // the cost is enough: with a cost of 100, 99 is refused and 100 passes.
  if (Root().GetItemCountById(costItem.id, costItem.type) < costItem.num)
    return refuse(T("RedPacketTips", CommonMethod::GetItemBaseName(costItem.id, costItem.type)));
  if (Data<UnionData>().curMember < TableConfig::RedPacketPeopleLimit)
    return refuse(T("redPacketSendLimit", TableConfig::RedPacketPeopleLimit));
  const std::string& typed = leaveMsg->GetText();
  // The text form of a packet, as in Sample(), separates its fields with "#", so one typed by the
  // player becomes "*" and cannot split the words.
  const std::string words = typed.empty() ? T("RedPacketDefultMsg") : text::Replace(text::Trim(typed), "#", "*");
  Packets().SendRedPacketMsg(redPacketId, words, {this, &RedPacketSnatchPage::ShowReward});
}

void RedPacketSnatchPage::ShowReward(const msg::SCSendUnionRedPacket& reply) {
  Close();
  OpenPage("ChessGetPage", GetPageParam{.type = GetPageType::WarChessRewards, .rewardList = reply.rewards});
}
