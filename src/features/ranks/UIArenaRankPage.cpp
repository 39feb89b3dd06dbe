/*
 * Shows the arena's ranking on a podium and in a scroll, both filled from one answer by the same
 * cell type. DoOpen registers the listener before it sends the request, and starts the three
 * effects without waiting for the list.
 */
#include "features/ranks/UIArenaRankPage.h"

#include "common/Requests.h"
#include "data/Events.h"
#include "data/player/PlayerData.h"
#include "data/progress/RankData.h"
#include "ui/effects/UIEffectManager.h"

static Class<UIArenaRankInfo> uIArenaRankInfoEntry{"UIArenaRankInfo"};
static PageClass<UIArenaRankPage> uIArenaRankPageEntry{"UIArenaRankPage"};

void UIArenaRankPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::GET_RANK_LIST, &UIArenaRankPage::ReciveRankData);
  RankData::SendGetRankData(msg::RankType::NORMAL_ARENA);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_AreaRankId_One, one);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_AreaRankId_Two, tow);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_AreaRankId_Three, three);
}

void UIArenaRankPage::ReciveRankData(const Ranks& list, const msg::Ref<msg::RankInfo>& own,
                                     const std::vector<std::string>&) {
  // Without an own entry the text for being outside the ranking stands here. The prestige below
  // comes from the player's data, so it is shown either way.
  myRank = own ? text::Of(own->rank) : T("Rank_OutSide");
  myShengwan = Me().playerFightPoint;
  const auto fill = [](UIArenaRankInfo& row, const auto& entry) { row.SetRankInfo(entry); };
  // The podium takes the first three as they come, so it depends on the list being sorted by rank;
  // the scroll shows them again.
  podium.Show(list | std::views::take(3), fill);
  scroll.Show(list, fill);
}

void UIArenaRankInfo::SetRankInfo(const msg::Ref<msg::RankInfo>& entry) {
  SetPlayer(entry);
  if (rankText) rankText->SetText(T("Rank_Number", entry->rank));
  unionText = entry->unionName.empty() ? "Not available" : entry->unionName;
  // The first value is the one shown, and an entry without values reads as 0 followed by the unit.
  shengwText = text::Of(entry->values.empty() ? 0 : entry->values.front()) + *unit;
}

void UIArenaRankInfo::AskForCard(const msg::RankInfo& player) {
  CommonMethod::SendOtherPlayerInfoMsg(Me().serverId, player.pid);
}
