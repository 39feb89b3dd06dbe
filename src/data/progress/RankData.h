#pragma once
#include "data/LoginData.h"
#include "protocol/ranking.h"

namespace msg {
struct SCGetCatchActionRank;
}

// The ranking that the server sent last, of whatever kind.
class RankData : public LoginData {
 public:
  using Ranks = std::vector<msg::Ref<msg::RankInfo>>;

  // Never none. Who keeps one of these finds it empty once the next ranking has come.
  std::shared_ptr<Ranks> ranks = std::make_shared<Ranks>();
  std::shared_ptr<std::vector<std::string>> rankParams = std::make_shared<std::vector<std::string>>();
  msg::Ref<msg::RankInfo> myRank;

  void Listen() override;
  void Reset() override;

  static void SendGetRankData(int rankType);  // a RankType of the protocol
  static void SendGetCatchActionRankData();
  msg::Ref<msg::RankInfo> GetRankByIndex(int index) const;

 private:
  void ReceiveRankData(const msg::SCGetRankData& reply);
  void ReceiveCatchActionRankData(const msg::SCGetCatchActionRank& reply);
};
