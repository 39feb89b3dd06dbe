#include "data/progress/RankData.h"

#include "base/Find.h"
#include "data/Events.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/catch_action.h"

static const LoginDataEntry<RankData> rankDataEntry;

void RankData::Listen() {
  On(&RankData::ReceiveRankData);
  On(&RankData::ReceiveCatchActionRankData);
}

void RankData::Reset() {
  ranks->clear();
  rankParams->clear();
  myRank = nullptr;
}

void RankData::SendGetRankData(int rankType) { Ask(msg::CSGetRankData{.rankType = rankType}); }
void RankData::SendGetCatchActionRankData() { Ask(msg::CSGetCatchActionRank{}); }

msg::Ref<msg::RankInfo> RankData::GetRankByIndex(int index) const { return At(*ranks, index); }

void RankData::ReceiveRankData(const msg::SCGetRankData& reply) {
  Reset();
  ranks = std::make_shared<Ranks>(reply.list);
  rankParams = std::make_shared<std::vector<std::string>>(reply.eachParams);
  myRank = reply.myRankInfo;
  EventManager::TriggerEvent(CommonEvent::GET_RANK_LIST, reply.list, reply.myRankInfo, reply.eachParams);
  EventManager::TriggerEvent(CommonEvent::GET_RANK_LIST_DATA, reply);
}

void RankData::ReceiveCatchActionRankData(const msg::SCGetCatchActionRank& reply) {
  EventManager::TriggerEvent(CommonEvent::GET_CATCH_ACTION_RANK_LIST, reply.topRank, reply.selfRank);
}
