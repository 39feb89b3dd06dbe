#include "engine/bundles/StandInFor.h"
#include "engine/text/SpriteSheet.h"
#include "ui/kit/Glyphs.h"

// What texts show of money, by the numbers that `CommonMethod::GetMoneyIconSprite` writes. 0 stands for all that have
// none.
static std::shared_ptr<Asset> CurrenciesFor(const std::string&) {
  static constexpr std::pair<size_t, std::string_view> pictures[] = {
      {0, "coin"}, {1, "bound_diamond"}, {2, "gold"}, {3, "diamond"}, {16, "puzzle"}, {17, "ticket"}};
  auto sheet = std::make_shared<SpriteSheet>();
  sheet->sprites.resize(18);
  for (const auto& [place, word] : pictures) sheet->sprites[place] = glyphs::OfWord(word, glyphs::Largest / 2);
  return sheet;
}

static const StandInFor currencyPictures{AssetType::Other, "atlas/currencies", &CurrenciesFor};
