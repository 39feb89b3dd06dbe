/*
 * Teaches heroes with books and lets them start again from level 1. Both paths value a book
 * through PointsOf, which can apply a special rate to the items listed for it; lessons do so while
 * the kept feast lasts, and a fresh start reckons with it at any time.
 */
#include "base/Cells.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Skills.h"
#include "protocol/activity.h"
#include "queries/TableHeroLevelBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableItem.h"

namespace sample::heroLevels {
static int PointsOf(int itemId, bool areDoubled) {
  const TableItem* row = tableItemDao.GetById(itemId);
  // Only the part before the first comma counts; a missing row or number gives 0.
  const int points = row ? text::ParseOr(text::Split(row->extendParams, ",")[0], 0) : 0;
  const bool isDoubled = areDoubled && std::ranges::count(Numbers(TableConfig::HeroExpDoubleItemIds), itemId) > 0;
  return isDoubled ? points * TableConfig::HeroExpDoubleRate / 100 : points;
}

// As many books as give back what the hero has read, at the best of times.
static Things Returned(const msg::Hero& hero) {
  constexpr int book = 215001;
  int64_t points = hero.exp;
  for (int level = 1; level < hero.level; ++level) points += TableHeroLevelBlo::GetHeroExpByLevel(level);
  // The quotient is rounded down. With 10000 points, a rate of 100 and a book worth 500, 20 books
  // come back.
  return {Item(book, static_cast<int>(points * TableConfig::HeroResetExpSuperRate / 100 / PointsOf(book, true)))};
}

static void ServeLessons(GameServer& server) {
  auto& me = PlayerOf(server);
  auto& feast = server.Keep("books teach double", true, ForHours(51));
  // Handlers run after this function has returned, so they copy this local lambda; what it refers
  // to belongs to the server.
  const auto areDoubled = [&] { return Now() < server.EndOf(feast); };
  server.Show([&, areDoubled](const msg::CSGetHeroItemDoubleInfo&) {
    return msg::SCGetHeroItemDoubleInfo{areDoubled(), server.EndOf(feast)};
  });
  server.Answer([&, areDoubled](const msg::CSHeroUplevel& asked) {
    msg::Hero& hero = me.HeroOf(asked.heroGuid);
    // Checked before anything is taken, so a refused lesson costs nothing.
    if (hero.level >= me.info.level) throw Refusal{"A hero cannot rise above your own level"};
    int points = 0;
    for (const auto& book : asked.cost) points += PointsOf(book->id, areDoubled()) * book->num;
    me.Take(asked.cost);
    me.Take(Money(msg::ItemBaseType::COIN3, static_cast<int>(static_cast<float>(points) * TableConfig::heroExpCost)));
    const int before = hero.level;
    Teach(me, hero, points);
    server.Shared<Deeds>().Note(Deeds::TeachHero, hero.level - before);
    return msg::SCHeroUplevel{hero.guid, hero.level, hero.exp, hero.skillPoint};
  });
}

static void ServeFreshStart(GameServer& server) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSResetHeroExp& asked) {
    msg::Hero& hero = me.HeroOf(asked.heroGuid);
    // Worked out before the reset, since Returned reads the level and experience that are cleared
    // below. A preview sends the same figures and changes nothing.
    msg::SCResetHeroExp reply{.skillPointAdd = BookPoints(hero), .items = Returned(hero)};
    if (asked.isPreView == 1) return reply;
    me.Take(CommonMethod::ParseItemBaseOne(TableConfig::HeroResetExpSuperCost));
    const msg::Hero fresh = Hero(hero.heroId, 1);
    hero.level = 1;
    hero.exp = hero.skillPoint = 0;
    hero.skillPointAdd = reply.skillPointAdd;
    hero.skills = fresh.skills;
    hero.onSkillIds = fresh.onSkillIds;
    me.Give(reply.items);
    me.Sync(hero);
    return reply;
  });
}

static SampleReplies entry{[](GameServer& server) {
  ServeLessons(server);
  ServeFreshStart(server);
}};
}
