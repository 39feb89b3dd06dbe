/*
 * Answers questions about soul cards from the tables: their kind, the price of passing them on and
 * the bonus for a shared quality. Everything goes through RowOf, which gives null for an empty
 * hole, so the other functions treat empty holes as kind 0, no price or no bonus.
 */
#include "features/formations/soul_cards/SoulCards.h"

#include "features/formations/picker/HeroOrder.h"
#include "queries/TableHeroBlo.h"
#include "startup/loading/Curtain.h"
#include "tables/TableConfig.h"

const TableHeroSoulCard* SoulCards::RowOf(const Card& card) {
  return card && card->soulCardId > 0 ? TableHeroBlo::GetSoulCard(card->soulCardId) : nullptr;
}

int SoulCards::KindOf(const Card& card) { return FieldOr(RowOf(card), &TableHeroSoulCard::propType, 0); }

bool SoulCards::WearsKind(const HeroData& hero, int kind) {
  // Empty entries have kind 0, so asking for kind 0 finds an open hole without a card.
  return std::ranges::any_of(hero.soulCards, [=](const Card& worn) { return KindOf(worn) == kind; });
}

int SoulCards::InheritCost(const std::vector<Card>& cards) {
  int cost = 0;
  for (const auto& card : cards) {
    const auto* row = RowOf(card);
    // Quality is the index into the price list; one outside it adds nothing.
    const auto* price = row ? At(TableConfig::soulCardInheritCost, row->quality) : nullptr;
    if (price) cost += *price;
  }
  return cost;
}

std::optional<int> SoulCards::MasterQuality(const std::vector<Card>& cards) {
  // Qualities 2, 2, 2, 2 give 2, while 2, 2, 2, 1 or only three entries give none. An empty entry
  // among them also spoils the bonus.
  const auto* first = cards.size() >= 4 ? RowOf(cards.front()) : nullptr;
  if (!first) return std::nullopt;
  const bool isMaster = std::ranges::all_of(cards, [=](const Card& card) {
    const auto* row = RowOf(card);
    return row && row->quality == first->quality;
  });
  return isMaster ? std::optional(first->quality) : std::nullopt;
}

std::string_view SoulCards::MasterBonus(int quality) {
  // The order is the quality number, from 0 for green to 3 for orange.
  const std::string_view bonuses[] = {TableConfig::SoulCard_Master_Green, TableConfig::SoulCard_Master_Blue,
                                      TableConfig::SoulCard_Master_Purple, TableConfig::SoulCard_Master_Orange};
  const auto* bonus = At(bonuses, quality);
  return bonus ? *bonus : "";
}

SwitchHeroPageParam SoulCards::PickFrom(Heroes heroes, Callback<void(std::shared_ptr<HeroData>)> chosen) {
  return {.curType = SwitchType::SoulCard,
          .heroList = HeroOrder::ByQuality(std::move(heroes)),
          .onHeroClick = std::move(chosen)};
}

void SoulCards::RaiseCurtain() { LowerCurtainFor(0.5f); }
