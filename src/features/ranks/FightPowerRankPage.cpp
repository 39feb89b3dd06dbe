/*
 * Requests the ranking by power and draws it when the answer arrives. The listener is registered
 * before the request goes out, and one received list then feeds both the cells of the best three
 * and the scroll.
 */
#include "features/ranks/FightPowerRankPage.h"

#include "common/Requests.h"
#include "data/Events.h"
#include "data/player/PlayerData.h"
#include "data/progress/RankData.h"
#include "features/ranks/UIRankInfo.h"

static PageClass<FightPowerRankPage> fightPowerRankPageEntry{"FightPowerRankPage"};

void FightPowerRankPage::DoOpen() {
  QXPage::DoOpen();
  myInfo.SetActive(false);
  On(CommonEvent::GET_RANK_LIST, &FightPowerRankPage::ReciveRankData);
  RankData::SendGetRankData(msg::RankType::FIGHT_POWER_RANK);
}

void FightPowerRankPage::ReciveRankData(const Ranks& list, const msg::Ref<msg::RankInfo>& own,
                                        const std::vector<std::string>&) {
  const auto fill = [](UIRankInfo& row, const auto& entry, int index) {
    // Both settings come before SetRankInfo, so that the row already has them when it is drawn.
    row.namesServer = false;
    row.onClick = &FightPowerRankPage::ClickRankItem;
    row.SetRankInfo(entry, index);
  };
  // The best are picked by their rank, not by their position in the list.
  top3Cell.Show(list | std::views::filter([](const auto& entry) { return entry->rank <= 3; }),
                [](TopThreeCell& cell, const auto& entry) { cell.SetData(entry, "RankFightPower"); });
  scroll.Show(list, fill);
  if (own) fill(*myInfo, own, 0);
}

void FightPowerRankPage::ClickRankItem(const msg::RankInfo& player) {
  // The server is the player's own, not one read from the entry.
  CommonMethod::SendOtherPlayerInfoMsg(Me().serverId, player.pid);
}
