/*
 * Lists what each member of the room carries, one line a player. The page opens with no lines,
 * asks the server for the items, and on the answer pairs each carried record with the member of
 * the same playerId from its opening parameter.
 */
#include "features/mysterious_sea/room/STTeamItemsPage.h"

#include "base/Find.h"
#include "data/player/PlayerData.h"
#include "local_servers/state/Things.h"

static Class<STTeamItem> stTeamItemEntry{"STTeamItem"};
static PageClass<STTeamItemsPage> stTeamItemsPageEntry{"TeamEquipPage", PopUp};

void STTeamItem::SetData(const msg::MSeaPlayerItemInfo& carried, const MatchTeamMember::Player& who) {
  // who is empty when no member matches; icon, name and level are then blanked, but the items
  // still show.
  playerIcon.SetActive(bool(who));
  playerName = who ? std::string(who->nickName) : "";
  level = who ? T("Level_Num", int{who->level}) : "";
  if (who) playerIcon->SetData(who->heroId, msg::ItemBaseType::HERO, CommonIcon::NoCount, {.isClickDesc = false});
  items = carried.items;
  nothing.SetActive(carried.items.empty());
}

STTeamItemsPage::Parameter STTeamItemsPage::Sample() {
  return {msg::MSeaMatchPlayerInfo{
      .playerId = Me().playerId, .level = Me().level, .nickName = Me().playerName, .heroId = sample::crew[0]}};
}

void STTeamItemsPage::DoOpen() {
  QXPage::DoOpen();
  lines.Show(Parameter(), [](STTeamItem&, const auto&) {});
  // Listens before it asks, so the answer finds its handler.
  On(&STTeamItemsPage::ReceiveSCMSeaRoomPlayerItems);
  Tell(msg::CSMSeaRoomPlayerItems{});
}

void STTeamItemsPage::ReceiveSCMSeaRoomPlayerItems(const msg::SCMSeaRoomPlayerItems& told) {
  const auto members = Param<Parameter>();
  lines.Show(told.playerItemInfo, [&](STTeamItem& line, const auto& carried) {
    line.SetData(*carried, Find(members, &msg::MSeaMatchPlayerInfo::playerId, carried->playerId));
  });
}

template ClassInfo& ClassInfo::Of<STTeamItem>();
