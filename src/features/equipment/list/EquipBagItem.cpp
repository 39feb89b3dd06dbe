/*
 * Fills a row of the equipment list and compares its piece with the one the hero wears in the same
 * place. SetItem stores both pieces and the hero's guid, and a later tap uses them to choose
 * between the comparison page and the plain info page.
 */
#include "features/equipment/list/EquipBagItem.h"

#include "data/heroes/HeroData.h"
#include "features/equipment/compare/EquipComparePageParam.h"
#include "features/equipment/EquipInfoParam.h"
#include "queries/TextWithValue.h"
#include "tables/TableEquipment.h"
#include "ui/pages/PageManager.h"

static Class<EquipBagItem> equipBagItemEntry{"EquipBagItem"};

double EquipBagItem::WorthOf(const EquipData& piece, int orderProp) {
  return orderProp == 0 ? piece.equipScore : static_cast<double>(piece.GetTransPropNum(orderProp));
}

void EquipBagItem::SetItem(std::shared_ptr<EquipData> piece, const std::shared_ptr<HeroData>& hero, int orderProp) {
  data = std::move(piece);
  heroGuid = hero ? hero->heroGuid : 0;
  // Null without a hero or with an empty place. Open relies on this to decide whether there is
  // anything to compare with.
  worn = hero ? hero->GetEquipByType(data->equipType) : nullptr;
  const bool isKnown = data->IsIdentify;
  std::string name = isKnown && data->dictData ? std::string(data->dictData->name) : T("unIdentifyEquip");
  if (isKnown && data->refineLevel > 0) name += fmt::format(" +{}", data->refineLevel);
  itemName = name;
  // With nothing worn the other side counts as -1, so even a piece worth 0 gets the upward arrow.
  // Equal worth shows neither arrow. The arrows compare the unrounded values, while the text shows
  // the rounded one.
  const double worth = WorthOf(*data, orderProp), wornWorth = worn ? WorthOf(*worn, orderProp) : -1;
  score = isKnown ? text::Of(ToInt<int64_t>(Round(worth))) : "-";
  scoreUp->SetActive(isKnown && worth > wornWorth);
  scoreDown->SetActive(isKnown && worth < wornWorth);
  unknown->SetActive(!isKnown);
  ownerName = data->owner ? TextWithValue("EquipWith", data->owner->GetHeroName()) : "";
  equipIcon->InitItem(data->equipId, data->itemType, CommonIcon::NoCount, false);
}

// With something in its place already, the two are compared.
void EquipBagItem::Open() {
  if (worn) return OpenPage("EquipComparePage", EquipComparePageParam{data, worn, heroGuid, CompareType::Equiped});
  OpenPage("EquipInfoPage", EquipInfoParam{.equipGuid = data->equipUid, .heroGuid = heroGuid});
}
