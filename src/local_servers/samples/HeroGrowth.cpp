/*
 * Lets heroes gain stars, breakthroughs, grades and intimacy, and serves the comments written
 * about them. The three growth requests share a path: find the hero, look up the row for the next
 * step, refuse if there is none, take the cost, raise the number, then sync the hero and reply.
 * Gifts turn items into intimacy points through PointsOf and AddPoints. Comments are one list for
 * all heroes, kept by the server and filtered by number when read.
 */
#include "base/Parse.h"
#include "local_servers/SampleReplies.h"
#include "protocol/comments.h"
#include "queries/TableHeroBreachBlo.h"
#include "queries/TableHeroStarGrowthBlo.h"
#include "queries/TableItemBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableHero.h"
#include "tables/TableHeroPromote.h"
#include "tables/TableIntimacyLevel.h"

namespace sample::hero_growth {
static void AddPoints(msg::Hero& hero, int points) {
  hero.intimacyExp += points;
  // One pass can raise several levels, provided the rows come in rising order. If levels 1 and 2
  // needed 100 and 200, then 350 points at level 1 would lead to level 3 with 50 left. A negative
  // need ends the climb.
  for (const TableIntimacyLevel* row : tableIntimacyLevelDao) {
    if (row->Level != hero.intimacyLevel || row->NeedIntimacy < 0 || hero.intimacyExp < row->NeedIntimacy) continue;
    hero.intimacyExp -= row->NeedIntimacy;
    ++hero.intimacyLevel;
  }
}

static int PointsOf(int itemId) {
  const TableItem* row = TableItemBlo::GetTableItem(itemId);
  // An item without a row or without a number in extendParams is worth nothing.
  return row ? text::ParseOr(row->extendParams, 0) : 0;
}

static std::vector<msg::Ref<msg::CommentContent>> Comments() {
  constexpr const char* words[] = {"Saved my crew twice.", "Put her in the first row!",
                                   "The best jokes on any deck, and the worst singing.", "Never lend them money.",
                                   "Trained for a month. Worth every drop."};
  std::vector<msg::Ref<msg::CommentContent>> all;
  // The ids run from 1 to 23, below the thousand under which ServeComments shows a comment for all
  // heroes, and the likes fall from 90 to 24.
  for (int i = 0; i < 23; ++i)
    all.push_back(msg::CommentContent{.commentId = i + 1,
                                      .playerName = Other(i).nickName,
                                      .content = words[i % std::size(words)],
                                      .likeQuantity = 90 - i * 3});
  return all;
}

static void ServeGrowth(GameServer& server) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSHeroStarGrowth& asked) {
    msg::Hero& hero = me.HeroOf(asked.heroGuid);
    const TableHero* row = tableHeroDao.GetById(hero.heroId);
    const auto* next = TableHeroStarGrowthBlo::GetHeroStarGrowth(hero.heroId, hero.star + 1);
    if (!row || !next) throw Refusal{"This hero has all its stars"};
    // At 10 fragments to a soul and 3 souls for the next star, the need is 30 fragments.
    const int need = row->soulExchangeFragNum * next->soulNum;
    const int fragments = asked.soulNum == 0 ? need : asked.fragNum;  // some pages leave the choice to the server
    if (fragments + asked.soulNum < need) throw Refusal{"That is too little"};
    me.Take(Item(row->fragItemId, fragments));
    me.Take(Item(row->soulItemId, asked.soulNum));
    me.Take(CommonMethod::ParseItemBase(next->cost));
    // The star rises only after the costs are taken, so a Take that throws leaves it as it was.
    ++hero.star;
    me.Sync(hero);
    return msg::SCHeroStarGrowth{.heroGuid = hero.guid, .heroStarNum = hero.star};
  });
  server.Answer([&](const msg::CSHeroBreak& asked) {
    msg::Hero& hero = me.HeroOf(asked.heroGuid);
    const auto* next = TableHeroBreachBlo::GetHeroNextBreachLevel(hero.heroId, hero.breachLevel);
    // The next breakthrough also asks for a certain intimacy level, which gifts raise.
    if (!next || hero.intimacyLevel < next->passiveLimit) throw Refusal{"This hero cannot break through now"};
    me.Take(CommonMethod::ParseItemBase(next->BreachCost));
    ++hero.breachLevel;
    me.Sync(hero);
    return msg::SCHeroBreak{.heroGuid = hero.guid, .breakLevel = hero.breachLevel};
  });
  server.Answer([&](const msg::CSHeroPromote& asked) {
    msg::Hero& hero = me.HeroOf(asked.heroGuid);
    const auto* next = Find(tableHeroPromoteDao.GetByOneIndex(hero.heroId), &TableHeroPromote::promotionLevel,
                            hero.promotionLevel + 1);
    if (!next) throw Refusal{"This hero has every grade"};
    me.Take(CommonMethod::ParseItemBase(next->cost));
    ++hero.promotionLevel;
    me.Sync(hero);
    return msg::SCHeroPromote{.heroGuid = hero.guid, .promotionLevel = hero.promotionLevel};
  });
}

static void ServeGifts(GameServer& server) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSHeroAddIntimacy& asked) {
    msg::Hero& hero = me.HeroOf(asked.heroGuid);
    me.Take(asked.cost);
    for (const auto& gift : asked.cost) AddPoints(hero, PointsOf(gift->id) * gift->num);
    return msg::SCHeroAddIntimacy{
        .heroGuid = hero.guid, .intimacyLevel = hero.intimacyLevel, .intimacyExp = hero.intimacyExp};
  });
}

static void ServeComments(GameServer& server) {
  auto& me = PlayerOf(server);
  auto& comments = server.Keep("comments on heroes", Comments());
  constexpr int64_t places = 1000;  // what the player says of a hero has that hero's number before its own
  server.Show([&](const msg::CSGetCommentList& asked) {
    const auto shown = All(comments, [&](const msg::CommentContent& comment) {
      // Numbers under 1000 are shown for every hero; 12023 divided by 1000 gives 12, so it is
      // shown for hero 12 alone.
      return comment.commentId < places || comment.commentId / places == asked.heroId;
    });
    msg::SCGetCommentList reply;
    // Positions count within the filtered list, and those past its end are skipped, so the last
    // page may be short.
    for (int i = asked.startIndex; i < asked.startIndex + asked.quantity; ++i)
      if (const auto comment = At(shown, i)) reply.commentList.push_back(comment);
    return reply;
  });
  server.Answer([&](const msg::CSSendComment& asked) {
    // New comments go to the front. The size is read before the insertion: with only the 23
    // samples there, the first one for hero 12 gets 12000 + 23.
    comments.insert(comments.begin(),
                    msg::CommentContent{.commentId = asked.heroId * places + std::ssize(comments) % places,
                                        .playerName = me.info.nickName,
                                        .content = asked.commentContent});
    return msg::SCSendComment{};
  });
  server.Answer([&](const msg::CSSendCommentLike& asked) {
    const auto comment = Find(comments, &msg::CommentContent::commentId, asked.commentId);
    if (!comment || comment->clicked) throw Refusal{"You have said so already."};
    ++comment->likeQuantity;
    comment->clicked = true;
    return msg::SCSendCommentLike{};
  });
}

static SampleReplies entry{[](GameServer& server) {
  ServeGrowth(server);
  ServeGifts(server);
  ServeComments(server);
}};
}
