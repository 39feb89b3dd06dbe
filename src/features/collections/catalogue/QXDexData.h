#pragma once
#include "data/LoginDataOf.h"
#include "features/collections/catalogue/CatalogueEntries.h"

struct QXDexState {
  CatalogueEntries entries;
  std::map<ContentType, msg::ActiveValueInfo> m_ActiveValueInfoDict;  // how valuable each category has become

  // The ladder of rewards that is looked at. Its bars from the one to the other have been gained, but not been shown.
  ContentType s_CurContentType = ContentType::ALL;
  int s_CurBarID = 0, s_LastBarID = 0;  // stages: what lies below them has been gained
};

// What the player has collected, by category, and the rewards for it.
class QXDexData : public LoginDataOf<QXDexState> {
 public:
  static QXDexData& Instance() { return Data<QXDexData>(); }

  bool IsKnown() const { return !m_ActiveValueInfoDict.empty(); }  // the server has told
  void SwitchContent(ContentType type);
  int ActiveValue(ContentType type) const;
  int TotalActiveValue(ContentType type) const;  // what the next bar takes; on classic servers, all that there is
  bool CanGetActiveValueReward(ContentType type) const;
  bool HasRedPoint(ContentType type) const;  // something waits there
  void SetRedPoint() const;

  void Listen() override;

 private:
  void Receive(const msg::SCGetAllUnitAchievementInfos& reply);
  void Receive(const msg::SCGetUnitAchievementReward& reply);
  void Receive(const msg::SCGetAllUnitAchievementRewards& reply);
  void Receive(const msg::SCGetActiveValueReward& reply);
  void AddToOverview(ContentType type, int value);
  void SetActiveDict(const std::vector<msg::Ref<msg::ActiveValueInfo>>& infos);
  const msg::ActiveValueInfo* InfoOf(ContentType type) const;
  int StageOf(ContentType type) const;  // of the bar that comes next; one more than the last if there is none
};
