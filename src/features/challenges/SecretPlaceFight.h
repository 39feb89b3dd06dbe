#pragma once
#include "data/LoginDataOf.h"
#include "features/challenges/secret_place/SecretGroupInfo.h"
#include "network/Talk.h"

class FormationData;

// What is kept of one login.
struct SecretPlaceValues {
  // The period.
  int64_t openId = 0;
  int secretState = msg::SecretPlaceState::START;
  std::string existTime = "-";                         // when it is settled
  int isOpenRankRewardNum = 0, openRankRewardNum = 0;  // rewards are shown once the second has reached the first

  // The player's own.
  std::vector<SecretGroupInfo> levelInfo;
  std::map<int, int> groupHeroDict;  // by hero id: the group that they are bound to
  int todayScore = 0, historyMaxScore = 0;
  int rankPercent = 100, lastPercent = 100;  // of all who take part: the fewer, the better
  bool isFighted = false;

  int curSelectGroupIndex = -1, curSelectConditionId = 0;
};

// Fights for a score, in groups that each have a rule of their own. A hero who has fought in one group is bound to it.
class SecretPlaceFight : public LoginDataOf<SecretPlaceValues> {
 public:
  static SecretPlaceFight& Instance() { return Data<SecretPlaceFight>(); }
  void Listen() override;

  static void GetSecretPlaceFightInfo();
  static void ResetSecretPlaceInfo(int groupId);
  static void CSGetSecretPlaceScoreRewardInfo();
  static void CSGetSecretPlaceReward(int id);
  static Reply<msg::SCGetSecretPlaceRankInfo> GetSecretPlaceRankInfo(int type);  // a SecretPlaceRankType
  static void CSStartSecretPlaceFight(const FormationData& formation, int groupId, int chapterId);
  static std::vector<msg::Ref<msg::FightHeroInfo>> HeroInfos(const FormationData& formation);  // for its messages

  bool IsOver() const { return secretState == msg::SecretPlaceState::END; }
  bool IsRankRewardOpen() const { return openRankRewardNum >= isOpenRankRewardNum; }
  static int GetHeroGroupId(int heroId);  // -1: the hero is free
  static void ShowGroupConditionDesc();   // during a fight

 private:
  template <class M>
  void ShowInfo(const M& info);
};
