#include "features/welfare/contests/RankingActivities.h"

#include "features/welfare/ActivityDataNet.h"
#include "features/welfare/TableActivityDataBlo.h"
#include "network/Talk.h"

using Activity = msg::ActivityType;

static Class<RankingActivities> rankingActivitiesEntry{"RankingActivities"};

namespace {
struct RankingName {
  int type;
  const char* name;
};
constexpr RankingName rankingNames[] = {
    {Activity::FightPowerRank, "RankingCombat"},       {Activity::LevelRank, "RankingLevel"},
    {Activity::SailLogRank, "RankingBiography"},       {Activity::AchievementRank, "RankingAchievement"},
    {Activity::NormalArenaRank, "RankingSports"},      {Activity::IntegralNoLimitRank, "RankingLadderOne"},
    {Activity::IntegralAmendRank, "RankingLadderTwo"}, {Activity::SweepRaidRank, "RankingCopy"},
};
}

void RankingActivities::Register() {
  On(&RankingActivities::ResiveRankingActivitiesInfos);
  using Contests = std::vector<msg::Ref<msg::ActivityConfigInfo>>;
  const auto contests = Params().size() >= 3 ? Params()[2].GetOr<Contests>({}) : Contests();
  tabItem.Show(contests, [this](TabSelectItem& tab, const auto& contest) {
    const int type = contest->activityType;
    const auto* row = TableActivityDataBlo::GetActivityDataById(type);
    tab.SetTabTxt(row ? TableTextBlo::TransferText(row->name) : "");
    tab.callBack = [this, type](TabSelectItem& chosen) { Choose(chosen, type); };
  });
  if (!contests.empty()) Choose(*tabItem.Shown()[0], contests[0]->activityType);
}

void RankingActivities::Choose(const TabSelectItem& tab, int activityType) {
  for (const auto& each : tabItem.Shown()) each->ChangeStage(each == &tab);
  ActivityDataNet::sendActivityByType(activityType);
}

void RankingActivities::ResiveRankingActivitiesInfos(const msg::SCGetRankActivityShowInfo& reply) {
  if (!reply.activityDetail) return;
  const auto& detail = *reply.activityDetail;
  const auto ranking = reply.rankDetail ? *reply.rankDetail : msg::RankActivityShowDetail();
  const auto own = ranking.myRankInfo ? *ranking.myRankInfo : msg::RankInfo();
  myRankInAward = PlaceInWords(own.rank);
  myRankings->SetData(own);
  description = T("RankingActivities_Description", detail.awards.size());
  if (const auto* known = Find(rankingNames, &RankingName::type, detail.activityType)) rankName = T(known->name);
  rewardcontent.Show(detail.awards,
                     [](RankAwardItem& row, const auto& tier, int index) { row.InitData(*tier, index + 1); });
  rankingcontent.Show(ranking.list, [](WelfareRankCell& row, const auto& info) { row.SetData(*info); });
  ShowView(false);
}

void RankingActivities::ShowView(bool isRanking) {
  rank.SetActive(isRanking);
  reward.SetActive(!isRanking);
}
