#pragma once
#include "data/LoginDataOf.h"
#include "features/pvp/ladder_war/LadderWarBaseInfo.h"
#include "features/pvp/ladder_war/LadderWarTreeData.h"
#include "features/pvp/LadderCompetionReadyData.h"
#include "features/pvp/OnceLadderCompetitionModel.h"

namespace msg {
struct SCConfirmReady;
struct SCGetCommonFormation;
struct SCLadderWarBaseInfo;
struct SCLadderWarRewardRequest;
struct SCReadyFightWindow;
struct SCSetCommonFormation;
struct SCStartLadderCompetitionFight;
}

struct LadderCompetitionState {
  LadderWarBaseInfo baseInfo;
  LadderWarTreeData warTreeData;
  OnceLadderCompetitionModel onceLadderCompetitionModel;
  LadderCompetionReadyData ladderCompetionReadyData;
  msg::Ref<msg::SCLadderWarRewardRequest> rewardData;  // none before somebody has asked for it
};

// The ladder war, a championship between the servers. Whatever changes here raises an event,
// ON_LADDER_WAR_TREE_INFO_UPDATE or one of ON_LADDER_COMPETITION_..., and pages show what stands here.
class LadderCompetitionManager : public LoginDataOf<LadderCompetitionState> {
 public:
  static LadderCompetitionManager& Instance() { return Data<LadderCompetitionManager>(); }
  void Listen() override;
  void ForgetPairing();

  static void SendLadderCompetitionData(int groupId);
  static void SendLadderCompetitionSupport(int64_t playerId, int groupId);
  static void SendRefreshCompetSupport(int groupId);
  static void SendReadyFightWindow();  // it comes where a fight of the player is due
  static void SendConfirmReady();
  static void SendLadderCompetitionFightingEnter(int groupId, int index);  // to fight, or to watch others

  // The three formations of a competitor, one for each bout. Their replies raise ON_LADDER_COMPETITION_FORMATION, and
  // ON_LADDER_COMPETITION_FORMATION_UPDATE with the ids of the heroes who have joined.
  static void SendGetCommonFormation();
  static void SendSetCommonFormation(CCommonFormationType type, const FormationData& formation);

 private:
  void SCLadderWarBaseInfo(const msg::SCLadderWarBaseInfo& times);
  void SCLadderWarInfo(const msg::SCLadderWarInfo& tree);
  void SCLadderWarRewardRequest(const msg::SCLadderWarRewardRequest& rewards);
  void SCOnceLadderCompetitionData(const msg::SCOnceLadderCompetitionData& reply);
  void SCLadderCompetitionSupport(const msg::SCLadderCompetitionSupport& reply);
  void SCLadderCompetitionSupportRefresh(const msg::SCLadderCompetitionSupportRefresh& reply);
  void SCReadyFightWindow(const msg::SCReadyFightWindow& window);
  void SCConfirmReady(const msg::SCConfirmReady& reply);
  void SCStartLadderCompetitionFight(const msg::SCStartLadderCompetitionFight& fight);
  void SCGetCommonFormation(const msg::SCGetCommonFormation& reply);
  void SCSetCommonFormation(const msg::SCSetCommonFormation& reply);
};
