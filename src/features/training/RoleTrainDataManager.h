#pragma once
#include "data/heroes/HeroData.h"
#include "framework/core/Singleton_Plano.h"
#include "tables/TableNewHeroTrain.h"

// Which of a hero's levels the player trains. The server decides what comes of it, and takes the price.
//   RoleTrainDataManager::Instance().CheckCostItemsAndTrain(1, level);
class RoleTrainDataManager : public Singleton_Plano<RoleTrainDataManager> {
 public:
  NewHeroTrainType curTrainType{};
  NewHeroTrainPageType curTrainPageType{};
  int curTrainLevel = -1, curTrainProgress = -1;
  std::shared_ptr<HeroData> curHeroData;
  Heroes OnFormationHeros;  // the smallest first

  static const TableNewHeroTrain* RowOf(NewHeroTrainType type, NewHeroTrainPageType page, int level);
  static int MaxLevel(NewHeroTrainPageType page);
  static int MaxProgress(NewHeroTrainPageType page);

  std::string_view CostOf(int level) const;  // of the chosen kind and track
  void SendCSNewHeroTrainOneTime() const;
  void SendCSNewHeroTrainOneKey() const;
  void CheckCostItemsAndTrain(int times, int level) const;  // says what is missing, or asks whether money may help out
};
