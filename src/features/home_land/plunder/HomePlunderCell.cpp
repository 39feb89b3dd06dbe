/*
 * Fills one row from a player's record and keeps that record, so that a later press can ask
 * HomeLandData to preview the same player's home.
 */
#include "features/home_land/plunder/HomePlunderCell.h"

#include "data/common/ChatMarkup.h"
#include "features/home_land/HomeLandData.h"

static Class<HomePlunderCell> homePlunderCellEntry{"HomePlunderCell"};

void HomePlunderCell::SetPlayerHomeData(const msg::Ref<msg::RobPlayerInfo>& player) {
  info = player;
  playerName = ChatMarkup::OfName(player->name);
  homeLevel = fmt::format("Lv.{}", player->lv);
  warValue = player->wv;
  getWarValue = player->gwv;
  defenderNum = player->dn;
  creamItem = msg::ItemBase{.type = msg::ItemBaseType::HOMELAND_CREAM, .num = player->cg};
  plunderedIcon.SetActive(player->rf == 1);
}

void HomePlunderCell::OnClickDetectCanRobPlayer() {
  // A press before SetPlayerHomeData has no ids to send, so it does nothing.
  if (!info) return;
  auto& home = HomeLandData::Instance();
  home.OnPreviewEnemyHome(info->pid, info->sid);
  home.FromPlunderPage = true;
}
