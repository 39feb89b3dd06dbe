/*
 * Builds the parameter of the shop page, either for one shop type or from a text of three pieces.
 * Neither way sets `defaultIndex`, so the first shop is chosen.
 */
#include "features/shops/NpcShopPageParam.h"

#include "base/Cells.h"
#include "base/Find.h"
#include "base/Log.h"
#include "protocol/Enumerations.h"
#include "tables/TableTextBlo.h"

NpcShopPageParam NpcShopPageParam::Of(int shopType, std::string_view titleKey) {
  using Titled = std::pair<int, std::string_view>;
  static constexpr Titled titled[] = {{msg::ShopType::INTEGRAL, "LadderShop"},
                                      {msg::ShopType::ARENA, "Arean_Shop"},
                                      {msg::ShopType::NEW_INTEGRAL_PRACTICE_SHOP, "NewLadderPracticeShop"},
                                      {msg::ShopType::NEW_INTEGRAL_PINNACLE_SHOP, "NewLadderPinnacleShop"},
                                      {38, "GemstoneExchangeShop"}};
  // A listed type takes its own title, even if the caller gave a key.
  if (const auto* known = Find(titled, &Titled::first, shopType)) titleKey = known->second;
  NpcShopPageParam param{.shopTypes = {shopType}};
  if (!titleKey.empty()) param.pageNames = {T(titleKey)};
  return param;
}

NpcShopPageParam NpcShopPageParam::From(std::string_view text) {
  NpcShopPageParam param;
  // Empty pieces are dropped before the count, so a doubled "&" does no harm.
  const auto pieces = text::Split(text, "&", text::Empty::Drop);
  if (pieces.size() != 3) {
    Log::Info("通过string初始化NpcShopPageParam 传入数据不正确");
    return param;
  }
  for (const auto piece : pieces) {
    const auto parts = text::Split(piece, "=");
    if (parts.size() != 2) continue;
    // "shopType=30%31" gives the types 30 and 31. A piece with another key, such as "page=1",
    // counts towards the three but is not read.
    if (parts[0] == "shopType") param.shopTypes = Numbers(parts[1], "%");
    if (parts[0] != "pageName") continue;
    for (const auto name : text::Split(parts[1], "%")) param.pageNames.emplace_back(name);
  }
  Log::Info("通过str初始化NpcShopPageParam成功");
  return param;
}
