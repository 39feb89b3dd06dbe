#pragma once
#include "base/OrderedMap.h"
#include "data/formations/FormationData.h"
#include "data/ladder/CCommonFormationType.h"

// The formations that a competitor has registered for the matches.
class LadderCompetitionFormationData {
 public:
  CCommonFormationType curFormationType = CCommonFormationType::NONE;  // the one being edited
  OrderedMap<CCommonFormationType, std::shared_ptr<FormationData>> formationDataDict;

  std::shared_ptr<FormationData> curFormationData();  // made empty where there is none
  void SetFormationData(const std::vector<msg::Ref<msg::CommonFormationData>>& commonFormations);
  void UpdateFormaitonData(const msg::CommonFormationData& formationData);  // the one being edited, whatever it says
  void Clear() { *this = {}; }

  bool IsInFormation(int heroId) const { return Holding(heroId).has_value(); }
  CCommonFormationType GetInFormationType(int heroId) const {
    return Holding(heroId).value_or(CCommonFormationType::NONE);
  }

 private:
  std::optional<CCommonFormationType> Holding(int heroId) const;
};
