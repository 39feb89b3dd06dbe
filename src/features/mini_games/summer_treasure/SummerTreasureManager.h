#pragma once
#include "data/LoginDataOf.h"
#include "protocol/common.h"
#include "protocol/recruit.h"

enum class SummerTreasurePoolType { Normal = 1, Special = 2 };

// A reward as the draw's pages show it.
struct SummerWheelItemDisplay {
  int rewardId = 0;
  msg::ItemBase item{};
  std::string rarityName{};
  int maxTimes = -1, drawnTimes = 0;  // below 0: as often as one likes
  int sortOrder = 0, isTop = 0;

  int Remain() const { return maxTimes < 0 ? -1 : std::max(0, maxTimes - drawnTimes); }
  bool IsSoldOut() const { return maxTimes >= 1 && drawnTimes >= maxTimes; }
};

struct SummerTreasure {
  std::map<SummerTreasurePoolType, msg::SummerPoolInfo> pools;
  int64_t EndTime = 0;
  SummerTreasurePoolType HistoryPoolType = SummerTreasurePoolType::Normal;
  msg::SCSummerRecruitRecord history;
  std::optional<msg::SCSummerRecruitProb> CachedProb;
};

// The dive for summer treasures: two pools whose rewards may run out.
class SummerTreasureManager : public LoginDataOf<SummerTreasure> {
 public:
  using Pool = SummerTreasurePoolType;
  using Displays = std::vector<SummerWheelItemDisplay>;

  static SummerTreasureManager& Instance() { return Data<SummerTreasureManager>(); }

  void SendDraw(Pool pool, int times) const;
  void SendGetRecord(Pool pool);
  const msg::SummerPoolInfo* GetPoolInfo(Pool pool) const;
  msg::Ref<msg::ItemBase> CostOf(Pool pool) const;  // of one draw
  bool IsActive() const;

  Displays GetRewards(Pool pool) const;         // all, in the table's order
  Displays GetWheelSlotItems(Pool pool) const;  // what is sold out comes last
  Displays GetOtherPoolItems(Pool pool) const;  // what finds no place on the wheel
  bool IsPoolSoldOut(Pool pool) const;
  std::optional<SummerWheelItemDisplay> GetRewardDisplay(int rewardId, Pool pool) const;

  static std::string NameOfRarity(int id);

  void Keep(const msg::SCEnterSummerRecruit& told);
  void Keep(const msg::SCSummerRecruit& told);
};
