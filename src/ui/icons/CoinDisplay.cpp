#include "ui/icons/CoinDisplay.h"

#include "data/common/Currencies.h"
#include "engine/bundles/FindAsset.h"
#include "engine/templates/Class.h"
#include "protocol/common.h"

static Class<CoinDisplay> coinDisplayEntry{"CoinDisplay"};

void CoinDisplay::OnCreate() {
  if (!*icon->atlas) icon->atlas = FindAsset<UGUIAtlas>("builtin/Frames/Frames");  // no template has named one
}

void CoinDisplay::SetData(const msg::ItemBase& item, int64_t cost) {
  icon = CommonMethod::GetCoinUIIcon(item.type, item.id);
  coinLabel = cost;
}
