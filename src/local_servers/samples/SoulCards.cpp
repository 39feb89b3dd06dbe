/*
 * Serves drawing, wearing and inheriting soul cards for the sample player. Drawn cards land in one
 * kept tray, which ServeDraws fills and ServeHeroes empties again as cards move into the holes of
 * heroes. The entry at the bottom sets up that tray and brings the heroes to their full number of
 * holes before it registers the requests that index them.
 */
#include "features/formations/soul_cards/SoulCards.h"
#include "base/Cells.h"
#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableHeroSoulCard.h"

namespace sample::soul_cards {
using Cards = std::vector<msg::Ref<msg::SoulCardInfo>>;

static msg::SoulCardInfo Card(const TableHeroSoulCard& row) {
  const double quality = row.quality + 1;
  // Types above speed are shares, the others plain amounts: a row of quality 1 gives 2 / 100 =
  // 0.02 or 2 * 12 = 24.
  const bool isShare = row.propType > msg::HeroPropEnum::speed;
  return {.soulCardId = row.Id, .propValue = isShare ? quality / 100 : quality * 12};
}

// The first heroes of the sample player wear some already, the very first a master's set.
static void Dress(Player& me) {
  for (const size_t i : {0u, 1u, 2u}) {
    for (size_t hole = 0; hole < (i == 0 ? soulCardHoles : i + 1); ++hole) {
      // The first hero has quality 1 throughout; the second fills two holes with qualities 1 and
      // 2, the third three holes with 1 to 3.
      const int quality = i == 0 ? 1 : static_cast<int>(hole) + 1;
      const auto* row = Find(tableHeroSoulCardDao, &TableHeroSoulCard::propType, static_cast<int>(hole) + 1,
                             &TableHeroSoulCard::quality, quality);
      if (row) me.heroes[i]->inlaySoulCards[hole] = Card(*row);
    }
  }
}

static msg::HeroSoulCardInfo Worn(const msg::Hero& hero) { return {hero.guid, hero.inlaySoulCards}; }

static void PayForDraws(Player& me, int times) {
  // One currency has to cover all the draws together. The second is tried when the first falls
  // short; the two are not mixed.
  for (const std::string_view cost : {TableConfig::soul_card_cost1, TableConfig::soul_card_cost2}) {
    msg::ItemBase price = CommonMethod::ParseItemBaseOne(cost);
    price.num = price.num * times;
    if (me.CanPay({price})) return me.Take(price);
  }
  throw Refusal{"Drawing needs more than you have"};
}

static void ServeDraws(GameServer& server, Cards& tray) {
  auto& me = PlayerOf(server);
  auto& drawn = server.Keep("soul cards drawn", size_t{0});
  auto& shown = server.KeepForNow(me.heroes.front()->guid);  // the hero who was looked at last
  server.Show([&](const msg::CSSoulCardInfo& asked) {
    if (asked.heroGuid > 0) shown = asked.heroGuid;
    return msg::SCSoulCardInfo{shown, tray};
  });
  server.Answer([&](const msg::CSGetSoulCard& asked) {
    const auto rows = tableHeroSoulCardDao.CacheList();
    // Stands before the payment, so an empty table costs nothing, and keeps the modulo below from
    // dividing by zero.
    if (rows.empty()) throw Refusal{"Nothing is left to draw."};
    PayForDraws(me, asked.times);
    msg::SCGetSoulCard reply{.heroGuid = asked.heroGuid};
    // The kept counter makes the draws repeatable: with 10 rows they pick the indexes 7, 4, 1, 8
    // and so on, across requests.
    for (int i = 0; i < asked.times; ++i) reply.soulCards.push_back(Card(*rows[++drawn * 7 % rows.size()]));
    std::ranges::copy(reply.soulCards, std::back_inserter(tray));
    return reply;
  });
}

static void ServeHeroes(GameServer& server, Cards& tray) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSInlaySoulCard& asked) {
    auto& hero = me.HeroOf(asked.heroGuid);
    const auto used = std::ranges::find_if(tray, [&](const auto& card) {
      return card->soulCardId == asked.soulCard && card->propValue == asked.propValue;
    });
    if (used == tray.end() || !At(hero.inlaySoulCards, asked.pos)) throw Refusal{"This card is gone"};
    // The hole is filled first because erasing makes the iterator invalid.
    hero.inlaySoulCards[asked.pos] = *used;
    tray.erase(used);
    me.Sync(hero);
    return msg::SCInlaySoulCard{Worn(hero), asked.pos};
  });
  server.Answer([&](const msg::CSClearSoulCard&) {
    tray.clear();
    return msg::SCClearSoulCard{};
  });
  server.Answer([&](const msg::CSSoulCardInherit& asked) {
    auto& source = me.HeroOf(asked.sourceHeroGuid);
    auto& target = me.HeroOf(asked.targetHeroGuid);
    // The price depends on the cards the source still wears, so it is worked out before they move.
    me.Take(Money(msg::ItemBaseType::COIN1, ::SoulCards::InheritCost(source.inlaySoulCards)));
    target.inlaySoulCards = source.inlaySoulCards;
    source.inlaySoulCards = Cards(soulCardHoles, msg::SoulCardInfo{});
    me.Sync(source);
    me.Sync(target);
    return msg::SCSoulCardInherit{{Worn(source), Worn(target)}};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& tray = server.Keep("soul cards", Cards());
  auto& me = PlayerOf(server);
  if (IsNew(server) && !me.isNewcomer) Dress(me);
  for (const auto& hero : me.heroes)
    hero->inlaySoulCards.resize(soulCardHoles, msg::SoulCardInfo{});  // once some had none
  ServeDraws(server, tray);
  ServeHeroes(server, tray);
}};
}
