#pragma once
#include "features/heroes/formation/SwitchHeroPageParam.h"

struct TableHeroSoulCard;

// What the pages of soul cards ask of them. A hero has an entry for each open hole; one without a card is empty.
namespace SoulCards {
using Card = msg::Ref<msg::SoulCardInfo>;

const TableHeroSoulCard* RowOf(const Card& card);                  // none for an empty hole
int KindOf(const Card& card);                                      // the property that it raises, or 0
bool WearsKind(const HeroData& hero, int kind);                    // of each kind a hero wears one card
int InheritCost(const std::vector<Card>& cards);                   // of giving them to another hero
std::optional<int> MasterQuality(const std::vector<Card>& cards);  // that all of them have, in four holes or more
std::string_view MasterBonus(int quality);                         // what it adds, as a table's cell

SwitchHeroPageParam PickFrom(Heroes heroes, Callback<void(std::shared_ptr<HeroData>)> chosen);  // for UISwitchHeroPage
void RaiseCurtain();  // over a page that has just opened, until its models stand
}
