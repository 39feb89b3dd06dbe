#include "features/team/heroes/WornEquipment.h"

#include "data/common/Qualities.h"
#include "data/heroes/HeroData.h"
#include "tables/TableEquipment.h"

static Class<WornEquipment> wornEquipmentEntry{"WornEquipment"};

void WornEquipment::Show(const HeroData& hero) {
  const Equips worn = hero.GetAllEquips();
  for (size_t i = 0; i < equips.size(); ++i) {
    const auto piece = i < worn.size() ? worn[i] : nullptr;
    const bool isKnown = piece && piece->dictData;
    equips[i].node.SetActive(isKnown);
    if (!isKnown) continue;
    equips[i].SetData(std::string(piece->dictData->icon), TextureType::EQUIP,
                      std::string(CommonMethod::GetFrameNameByEquipQuality(std::to_underlying(piece->quality))),
                      fmt::format("Lv{}", piece->useLevel));
    equips[i].ClickEnable(true);
    equips[i].ClickItemFunc = [this, index = static_cast<int>(i)] { pressed(index); };
  }
}

template ClassInfo& ClassInfo::Of<WornEquipment>();
