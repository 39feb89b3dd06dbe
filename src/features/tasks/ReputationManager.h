#pragma once
#include "data/LoginDataOf.h"
#include "network/Talk.h"
#include "protocol/player.h"
#include "tables/TableReputationReward.h"

struct ReputationState {
  std::map<int, msg::Ref<msg::ReputationInfo>> allReputationInfo;  // by region
  std::vector<int> gotRewardIds;
};

// How the player is spoken of in each region of the sea, and what has been claimed for it. ON_REPUTATION_INFO_UPDATE
// says that it has changed, ON_GOT_REPUTATION_REWARD carries the id of a reward.
class ReputationManager : public LoginDataOf<ReputationState> {
 public:
  static ReputationManager& Instance() { return Data<ReputationManager>(); }
  void Listen() override;

  static void SendGetReputationInfo() { Ask(msg::CSGetReputationInfo{}); }
  static void SendGetReputationReward(int rewardId) { Ask(msg::CSGetReputationReward{.rewardId = rewardId}); }

  // None where the server has told nothing.
  msg::Ref<msg::ReputationInfo> GetReputationInfoOfRegion(int regionId) const;
  msg::Ref<msg::ReputationInfo> GetReputationInfoOfScene(int sceneId) const;
  msg::Ref<msg::ReputationInfo> GetReputationInfoOfCurrentScene() const;
  static Rows<TableReputationReward> GetReputationRewardListOfCurrentScene();

  bool CanGetReputationReward(int rewardId) const;
  bool IsGotReputationReward(int rewardId) const;
  static void ShowReputationReward(int rewardId);  // that the player has just claimed

 private:
  void UpdateAll(const msg::SCGetReputationInfo& told);
  void UpdateOne(const msg::SCReputationUpdate& told);
  void NoteReward(const msg::SCGetReputationReward& told);
  void Keep(const msg::Ref<msg::ReputationInfo>& info);
};
