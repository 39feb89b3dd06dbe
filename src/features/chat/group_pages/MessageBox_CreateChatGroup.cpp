/*
 * Leads the player through founding a chat group: the number of groups is checked, a page shows
 * the price beside the player's money, and an input box asks for the name. Only a name that is not
 * blank becomes a request to ChatGroupData. Nothing is paid or created here; the new group comes
 * with the server's answer.
 */
#include "features/chat/group_pages/MessageBox_CreateChatGroup.h"

#include "base/Text.h"
#include "battle/BattleViewManager.h"
#include "data/player/PlayerCoinData.h"
#include "engine/widgets/Theme.h"
#include "features/chat/groups/ChatGroupData.h"
#include "tables/TableConfig.h"
#include "ui/boxes/MessageBoxWindowEx.h"
#include "ui/MessageBoxManager.h"

static PageClass<MessageBox_CreateChatGroup> messageBoxCreateChatGroupEntry{"MessageBox_CreateChatGroup", PopUp};

// Having exactly the price is enough. Both the colour of the player's money and the OK button go
// by this.
static bool CanPay() { return Coins().GetMoney() >= TableConfig::createChatGroupMoneyNum; }

void MessageBox_CreateChatGroup::CreateGroup() {
  // Reaching the limit already refuses: with a limit of 5, a player in 5 groups gets the tip and
  // no page.
  if (ChatGroupData::GetChatGroupData().GetChatGroupNumber() >= TableConfig::selfChatGroupMaxNum)
    return Tip(T("AddChatGroupNumberMax"));
  OpenPage("MessageBox_CreateChatGroup");
}

void MessageBox_CreateChatGroup::DoOpen() {
  QXPage::DoOpen();
  CostText = TableConfig::createChatGroupMoneyNum;
  OwnText = Coins().GetMoney();
  OwnText->SetColor(CanPay() ? theme::Ink : theme::Bad);
}

static void Found(const std::string& name) {
  if (text::IsBlank(name)) return Tip(T("NAME_CANNOT_EMPTY"));
  ChatGroupData::CSCreateChatGroupRequest(name);
}

void MessageBox_CreateChatGroup::OnOKBtnClick() {
  // The page goes away in either case, before the tip or the input box appears.
  Close();
  if (!CanPay()) return Tip(T("NotEnoughCoin"));
  MessageBoxManager::CreateMessageBoxEx({.title = T("CreateChatGroup"),
                                         .content = T("InputChatGroupName"),
                                         .callback =
                                             [](int choice, const Any& typed) {
                                               // The typed text is read only for a choice above 0;
                                               // any other choice ends the matter without a
                                               // request.
                                               if (choice > 0) Found(typed.Get<std::string>());
                                             },
                                         .destorySame = true,
                                         .boxType = BoxType::TwoButtom,
                                         .subType = BoxSubType::Input,
                                         .charsNumberLimit = TableConfig::groupNameMaxLen});
}

void MessageBox_CreateChatGroup::OnBuyBtnClick() {
  // The shop is not opened during a battle, and this page then stays open behind the tip.
  if (BattleViewManager::enabled()) return Tip(T("chat_in_battle3"));
  Close();
  OpenPage("ShoppingPage", std::string("13"));
}
