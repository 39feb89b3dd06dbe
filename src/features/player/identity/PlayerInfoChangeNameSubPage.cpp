/*
 * Asks for a new name, checks it and sends it to the server. OnOkClick takes the text through the
 * debug commands, the rules for names and the rename card before the request leaves. Nothing is
 * renamed at that point: ChangeNameCall does it when the reply arrives, in the player's data and
 * on the character in the scene, and then closes the page.
 */
#include "features/player/identity/PlayerInfoChangeNameSubPage.h"

#include "data/common/Texts.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "features/bag/JumpToResource.h"
#include "features/player/identity/DeveloperCommands.h"
#include "protocol/login.h"
#include "scene/objects/GamePlayerManager.h"
#include "tables/TableConfig.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/MessageBoxManager.h"

static PageClass<PlayerInfoChangeNameSubPage> changeNamePageEntry{"ChangeNamePage", PopUp};

void RenameOwnCharacter(const std::string& name) {
  if (Player* own = GamePlayerManager::Instance().PlayerObj) own->ChangeName(name);
}

void PlayerInfoChangeNameSubPage::DoOpen() {
  QXPage::DoOpen();
  On(&PlayerInfoChangeNameSubPage::ChangeNameCall);
  const Player* own = GamePlayerManager::Instance().PlayerObj;
  // The character's name comes first; the stored one stands in when there is no character in the
  // scene.
  m_inputField = own ? own->ObjName : Me().playerName;
  m_inputField->Focus();
}

// A page that holds this one can pass its own callback here and waive the check for a card.
void PlayerInfoChangeNameSubPage::RegisiterCallBack(Callback<void(const std::string&)> onName, bool needsCard) {
  OnChangeNameClick = std::move(onName);
  m_CheckBag = needsCard;
}

void PlayerInfoChangeNameSubPage::OnOkClick() {
  const std::string name = m_inputField->GetText();
  if (name.empty()) return Tip("Please enter a name");
  // Comes before the length check, which would stop the longer commands.
  developer::RunIfCommand(name, *m_inputField);
  // The card is looked for only once the name has passed, because a missing card opens a message
  // box.
  if (!IsAllowed(name) || (m_CheckBag && !HasRenameCard())) return;
  OnChangeNameClick(name);
  Ask(msg::CSPlayerRename{.name = name});
}

// Lengths from 4 to 12 pass, as GetStrBytesLength counts them; 3 or 13 brings a tip. A false
// result has already told the player why.
bool PlayerInfoChangeNameSubPage::IsAllowed(const std::string& name) const {
  constexpr int shortest = 4, longest = 12;
  auto& tips = GlobalLazyMessageManager::Instance();
  const int length = CommonMethod::GetStrBytesLength(name);
  if (length < shortest || length > longest) {
    tips.CreateGlobalPopTip("renameInput_error");
  } else if (name == Me().playerName) {
    tips.CreateGlobalPopTip("Duplicate with current name", TableType::TableTextFullContent);
  } else {
    return true;
  }
  return false;
}

// Only looks whether a card is there and does not take it. Without one, the player is offered a
// way to get it.
bool PlayerInfoChangeNameSubPage::HasRenameCard() const {
  if (Root().GetItemCountById(TableConfig::renameCardItemId, msg::ItemBaseType::ITEM) > 0) return true;
  MessageBoxManager::CreateMessageBox({.title = T("itemNotEngough"),
                                       .content = T("notEngoughRenameCard"),
                                       .callback = IfConfirmed([] { CommonMethod::JumpToResource("mallshop|14"); }),
                                       .destorySame = true,
                                       .boxType = BoxType::TwoButtom});
  return false;
}

void PlayerInfoChangeNameSubPage::ChangeNameCall(const msg::SCPlayerRename& reply) {
  // Uses the name in the reply and not the text in the field, which may have been edited since.
  Me().ChangePlayerName(reply.name);
  GlobalLazyMessageManager::Instance().CreateGlobalPopTip("changeNameSucc", TableType::TableTextModule);
  RenameOwnCharacter(reply.name);
  Close();
}

template ClassInfo& ClassInfo::Of<PlayerInfoChangeNameSubPage>();
