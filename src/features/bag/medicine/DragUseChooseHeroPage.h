#pragma once
#include "data/heroes/HeroData.h"
#include "engine/lists/InfiniteList.h"
#include "features/bag/HeldItem.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

// A hero who could take the medicine.
class MedicineUseItem : public Component {
 public:
  void SetData(const std::shared_ptr<HeroData>& hero, const std::shared_ptr<BagCell>& cell);

 private:
  void UseItem() { Run(UseAfterQuestion()); }
  Routine UseAfterQuestion();
  void RefreshCD(const BagCell& cell);

  Ui<CommonIcon> icon{this, "icon"};
  Ui<CommonIconCD> iconCd{this, "iconCd"};
  Ui<Text> heroName{this, "heroName"}, useNum{this, "useNum"};
  Ui<Button> btn{this, "btn", &MedicineUseItem::UseItem};
  std::shared_ptr<HeroData> heroData;
  int itemId = 0;
};

// Who shall take a medicine? It opens with the medicine's place in the bag.
class DragUseChooseHeroPage : public QXPage {
 public:
  static std::shared_ptr<BagCell> Sample();
  void DoOpen() override;
  Routine UseMedicineItem(std::shared_ptr<HeroData> hero);

 private:
  void Recive_HeroUsing_Msg() { heroes.Refresh(); }

  Ui<InfiniteList> heroes{this, "heroes"};
  Ui<Text> medicineName{this, "medicineName"};
  HeldItem medicine;
};
