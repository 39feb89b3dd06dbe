/*
 * Declares a list row that shows either the request button or the mark that replaces it. SetData
 * binds the row to a friend and must come before a click, since OnClickRequest passes the stored
 * playerId to the stored action.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/bounty_and_prison.h"
#include "protocol/contacts.h"
#include "ui/pictures/TextureKit.h"

// A friend who can be asked for help, once.
class SeekHelpCell : public Component {
 public:
  void SetData(const msg::FriendInfo& person, bool isAsked, Callback<void(int64_t playerId)> onClickAction);
  void SetRequestData(const msg::RequestGuaranteeFriend& told);  // what the server knows of them

 private:
  void OnClickRequest();
  void ShowAsked(bool isAsked);

  Ui<TextureKit> m_playerIcon{this, "m_playerIcon"};
  Ui<Text> m_playerName{this, "m_playerName"}, m_playerLv{this, "m_playerLv"}, m_guildName{this, "m_guildName"};
  Ui<Button> m_request{this, "m_request", &SeekHelpCell::OnClickRequest};
  Ui<Node> m_hasRequest{this, "m_hasRequest"};
  int64_t playerId = 0;
  // Replaced together with playerId on each SetData, so a reused row reports its new friend.
  Callback<void(int64_t)> action;
};
