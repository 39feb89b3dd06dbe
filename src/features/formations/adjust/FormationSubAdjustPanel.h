#pragma once
#include "features/formations/adjust/FormationPlaces.h"

// Those who assist, in as many places as the layout's level has opened.
class FormationSubAdjustPanel : public FormationPlaces {
 public:
  FormationSubAdjustPanel() : FormationPlaces(5) {}

  void SetFormationData(std::shared_ptr<FormationData> formation, bool canOperateFormation);
  void ShowOthersFormation(std::shared_ptr<FormationData> formation, int arrayLv);  // only to be looked at
  void RefreshFormationData() override;

 protected:
  bool IsCanMove() const override { return isCanOperateFormation; }
  void ExchangeInFormation(int from, int to) override;

 private:
  FormationAdjustCell::Content ContentOf(int pos, int open, int most) const;

  std::optional<int> othersLevel;  // of their layout
};
