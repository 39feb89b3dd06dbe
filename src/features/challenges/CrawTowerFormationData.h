#pragma once
#include "features/formations/holders/ModeFormationData.h"

// The formation that the player climbs the crawl tower with. Heroes who are lent may stand in it.
class CrawTowerFormationData : public ModeFormationData {
 public:
  static CrawTowerFormationData& Instance() { return Data<CrawTowerFormationData>(); }

  void Listen() override;
  void Reset() override;
  void RefreshFormation(const msg::CommonFormationData& data) override;
  std::shared_ptr<FormationData> SwitchToFormation(int arrayId) override;

 private:
  void InitDemoFormation(const FormationData& formation) const;
  std::vector<BattleSlot> demoHeros;  // where lent heroes stand on the layout in use
};
