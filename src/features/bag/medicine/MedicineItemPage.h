#pragma once
#include "data/heroes/HeroData.h"
#include "engine/widgets/Toggle.h"
#include "features/bag/HeldItem.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

class ItemTipsPage;
struct ItemUseResultMsg;

class MedicineHeroItem : public Component {
 public:
  void SetData(const std::shared_ptr<HeroData>& hero);

  Callback<void(int64_t heroGuid)> onChosen;
  Ui<Toggle> toggle{this, "toggle", &MedicineHeroItem::ToggleChange};

 private:
  void ToggleChange(bool isOn);

  Ui<Text> heroName{this, "heroName"}, star{this, "star"};
  Ui<CommonIcon> heroIcon{this, "heroIcon"};
  int64_t heroGuid = 0;
};

struct MedicineItemArgs {
  std::shared_ptr<BagCell> medicine;
  int64_t heroGuid = 0;  // who comes first, and is chosen; 0: the best
};

// A medicine's card beside the heroes: its button gives the medicine to the chosen one.
class MedicineItemPage : public QXPage {
 public:
  using Parameter = MedicineItemArgs;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void InitHeroList(int64_t firstGuid);
  void ShowCard();
  void ItemUseCallback(const ItemUseResultMsg& result);

  Ui<Node> cardRoot{this, "cardRoot"};
  Cell<MedicineHeroItem> hero{this, "hero"};
  Handle<ItemTipsPage> itemTipPage;
  HeldItem held;
};
