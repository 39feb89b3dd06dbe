#pragma once
#include "local_servers/accounts/ServerTable.h"
#include "protocol/common.h"
#include "protocol/hero.h"
#include "protocol/player.h"

// Props for sample replies, and for the samples of pages. They are made from the client's own tables.
namespace sample {
using Things = std::vector<msg::Ref<msg::ItemBase>>;

msg::ItemBase Item(int itemId, int count = 1);  // or a piece of equipment, if the id is one's
msg::ItemBase Money(int type, int amount);
Things Rewards(int which = 0, int count = 3);  // money and items; other ones for each `which`

int64_t Now();  // the server's time, in milliseconds
int64_t InHours(double hours);
int64_t LastSeen(int hours);  // of others, who come and go at the same times each day: so long before it began

inline constexpr int crew[] = {111001, 112001, 112002, 112003, 113001, 111002,
                               111003, 112004, 112005, 113002, 113003, 113004};
inline constexpr int64_t HeroGuid(int heroId) { return 500'000 + heroId; }
inline constexpr size_t soulCardHoles = 5;
msg::Hero Hero(int heroId, int level = 40);  // with skills and something to wear

// What makes somebody stronger, by HeroPropEnum. Shares are of what is the hero's own.
struct Gains {
  std::map<int, double> values, shares;
  void Add(std::string_view tableCell);  // "1,50;2,0.03": fifty more attack, and three percent more health
};
int Power(const msg::Hero& hero, const Gains& beside = {});
msg::HeroBasePropInfo Properties(const msg::Hero& hero, const Gains& beside = {}, double morale = 1);
double ScoreOf(const msg::Item& equipment);                                      // what it adds to them
msg::PlayerFormation Formation(const std::vector<msg::Ref<msg::Hero>>& heroes);  // of the first five
msg::Item Stack(int itemId, int count, int64_t guid);                            // as it lies in a bag

inline constexpr int ownServer = recommendedServer % 1000;  // where the neighbours sail, and whoever begins

// Other players, from 0 on and the strongest first. Their names come again after two dozen.
msg::PlayerDisplayInformation Other(int which);
msg::PlayerInformation OtherWithCrew(int which);
int WhichOther(int64_t playerId);
}
