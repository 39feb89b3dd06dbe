/*
 * Shows the friends who may receive a chosen good and sends it to one of them. OpenAndInit stores
 * the choice and starts ShowFriends, which asks the server and gives each row a button that runs
 * Send. Send asks for confirmation, reports to the server and then either closes the panel or
 * lists the friends anew.
 */
#include "features/shops/front/ShopSendPresent.h"

#include "data/player/PlayerData.h"
#include "network/Talk.h"
#include "protocol/shop.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<PresentFriendRow> presentFriendRowEntry{"PresentFriendRow"};
static Class<ShopSendPresent> shopSendPresentEntry{"ShopSendPresent"};

void ShopSendPresent::OpenAndInit(Present chosen) {
  present = std::move(chosen);
  LeftDiamondNumText = present.leftDiamondCount;
  TipText.SetActive(false);
  content.SetActive(false);
  node.SetActive(true);
  Run(ShowFriends());
}

void ShopSendPresent::Close() {
  node.SetActive(false);
  present.onClose();
}

Routine ShopSendPresent::ShowFriends() {
  const auto reply = co_await Ask(msg::CSGetGiftFriend{.playerId = Me().playerId});
  // No reply counts as an empty list, so the hint appears in place of the rows.
  const auto friends = reply ? reply->friendList : decltype(reply->friendList)();
  TipText.SetActive(friends.empty());
  content.SetActive(!friends.empty());
  content->Show(friends, [this](PresentFriendRow& row, const auto& receiver) {
    row.icon->SetData(receiver->heroModelRes, TextureType::HERO2D, "UI_kuang_huang", "");
    row.name = receiver->playerName;
    // A row may be filled again for another friend; without this, one click would also send to
    // whoever it showed before.
    row.send->onClick.RemoveAll();
    row.send->onClick.Add([this, receiver] { Run(Send(receiver)); });
  });
}

Routine ShopSendPresent::Send(msg::Ref<msg::FriendInfoData> receiver) {
  const std::string question = T("shopmall_sendContext", receiver->playerName, present.name, present.quantity,
                                 present.quantity * present.costDiamond);
  if (!co_await Confirm({.title = T("shopmall_sureSend"), .content = question, .boxType = BoxType::TwoButtom}))
    co_return;
  const auto reply = co_await Ask(msg::CSSendGift{.playerId = Me().playerId,
                                                  .recevierId = receiver->playerId,
                                                  .goodIndex = present.goodIndex,
                                                  .quantity = present.quantity});
  // Without a reply the panel stays open with the choice intact, so the player can try again.
  if (!reply) co_return;
  using enum msg::ShopResultEnum;
  const int result = reply->result;
  if (result != BUY_SUCCESS && result != OUT_OF_MONEY) co_return co_await ShowFriends();  // one may have gone
  if (result == BUY_SUCCESS) Ask(msg::CSGetDiamondLimit{.playerId = Me().playerId});
  Close();
}

template ClassInfo& ClassInfo::Of<ShopSendPresent>();
