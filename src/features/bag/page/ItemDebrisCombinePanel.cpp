#include "features/bag/page/ItemDebrisCombinePanel.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "data/common/Currencies.h"
#include "data/player/StaticData.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"

static Class<ItemDebrisCombinePanel> itemDebrisCombinePanelEntry{"ItemDebrisCombinePanel"};

DebrisShcale DebrisShcale::Of(std::string_view setting) {
  const auto parts = text::Split(setting, ";");
  if (parts.size() < 2) return {};
  return {text::ParseOr(parts[0], 0), CommonMethod::ParseItemBaseOne(parts[1])};
}

void ItemDebrisCombinePanel::OnEnable() {
  const std::pair<const char*, std::string_view> settings[] = {{"item_17", TableConfig::RCardCombineCfg},
                                                               {"item_18", TableConfig::SRCardCombineCfg},
                                                               {"item_19", TableConfig::SSRCardCombineCfg}};
  rates.Show(settings, [](Rate& rate, const auto& setting) {
    const DebrisShcale scale = DebrisShcale::Of(setting.second);
    rate.kit = setting.first;
    rate.debrisNum = fmt::format("x{}", scale.numNeed);
    rate.targetNum = fmt::format("x{}", scale.target.num);
  });
  mdesc = CommonMethod::GetCoinStrDescByType(DebrisShcale::Of(TableConfig::SSRCardCombineCfg).target.type);
}

void ItemDebrisCombinePanel::OnFrame() {
  const int64_t now = Root().GetItemCountById(0, msg::ItemBaseType::HERO_SOUL);
  if (std::exchange(curNum, now) != now) have = now;
}
