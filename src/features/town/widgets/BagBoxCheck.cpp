#include "features/town/widgets/BagBoxCheck.h"

#include "data/items/BagData.h"

static Class<BagBoxCheck> bagBoxCheckEntry{"BagBoxCheck"};

void BagBoxCheck::Check() {
  bagButType = BagTabButtomType::BagItem;
  bagBox.SetActive(Bag().CheckBagBoxCanUse());
}
