#pragma once
#include "data/heroes/HeroData.h"
#include "data/items/BagCell.h"
#include "engine/lists/InfiniteList.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

struct TableItem;

struct MedicineUsageDetailArgs {
  std::shared_ptr<HeroData> heroData{};
};

class MedicinUseageDragItem : public Component {
 public:
  void LoadUI(const TableItem& item, const HeroData& hero);

 private:
  void Take();

  Ui<TextureKit> Icon{this, "Icon"};
  Ui<Text> NameText{this, "NameText"}, Useage{this, "Useage"};
  Ui<Button> takeBtn{this, "takeBtn", &MedicinUseageDragItem::Take};
  std::shared_ptr<BagCell> held;  // none: the bag has none of it
  int64_t heroGuid = 0;
};

// How often a hero has taken each of the medicines that work for good.
class MedicineUsageDetail : public QXPage {
 public:
  using Parameter = MedicineUsageDetailArgs;
  static MedicineUsageDetailArgs Sample();
  void DoOpen() override;

 private:
  Ui<InfiniteList> Content{this, "Content"};
  Ui<Text> heroName{this, "heroName"};
};
