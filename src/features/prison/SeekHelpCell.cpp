/*
 * Fills one row of the friends list and hands a click back to its owner through the callback given
 * to SetData.
 */
#include "features/prison/SeekHelpCell.h"

#include "data/common/ChatMarkup.h"
#include "tables/TableTextBlo.h"
#include "ui/pictures/ShowPicture.h"

static Class<SeekHelpCell> seekHelpCellEntry{"SeekHelpCell"};

void SeekHelpCell::SetData(const msg::FriendInfo& person, bool isAsked, Callback<void(int64_t)> onClickAction) {
  playerId = person.playerId;
  action = std::move(onClickAction);
  ShowFace(*m_playerIcon, person.playerIcon);
  m_playerName = std::string(person.playerName);
  m_playerLv = T("numberLv", int(person.playerLevel));
  m_guildName = person.unionName.empty() ? T("NoneUnionName") : std::string(person.unionName);
  ShowAsked(isAsked);
}

// Replaces only the union name and the asked mark; the face, name, level and playerId stay as
// SetData left them.
void SeekHelpCell::SetRequestData(const msg::RequestGuaranteeFriend& told) {
  m_guildName = told.unionName.empty() ? T("NoneUnionName") : ChatMarkup::OfName(told.unionName);
  ShowAsked(told.isRequestGuarantee == 1);
}

void SeekHelpCell::ShowAsked(bool isAsked) {
  m_hasRequest.SetActive(isAsked);
  m_request.SetActive(!isAsked);
}

// The row turns to asked at once, without waiting for a reply.
void SeekHelpCell::OnClickRequest() {
  action(playerId);
  ShowAsked(true);
}
