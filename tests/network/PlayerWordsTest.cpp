/*
 * Checks that names chosen by players lose their markup: the opening bracket becomes a look-alike
 * that starts no tag, and the rest of the text stays.
 */
#include "network/transport/PlayerWords.h"

#include "protocol/achievement.h"
#include "protocol/fair_play.h"
#include "protocol/player_shop.h"
#include "protocol/ranking.h"
#include "protocol/team.h"

namespace {
const std::string loud = "<size=99>Bo", quiet = "‹size=99>Bo";

template <msg::Type T>
T Cleaned(T record) {
  const Message message(std::move(record));
  // Clean() changes the record inside the message, which is why the result is read back from
  // there.
  PlayerWords::Clean(message);
  return *message.As<T>();
}

TEST(PlayerWordsTest, NoNameKeepsItsTags) {
  const msg::TeamMember member{.playerName = loud};
  const auto told = Cleaned(msg::SCTeamInfo{.team = msg::Team{.members = {member, member}}});
  // The second member is checked, so that stopping after the first would show.
  EXPECT_EQ(told.team->members[1]->playerName, quiet);

  const auto ranked = Cleaned(msg::RankInfo{.pid = 7, .name = loud, .unionName = loud});
  EXPECT_EQ(ranked.name, quiet);
  EXPECT_EQ(ranked.unionName, quiet);

  EXPECT_EQ(Cleaned(msg::PlayerShopInfo{.shopName = loud}).shopName, quiet);
  const auto untold = Cleaned(msg::FairPlayRankPlayerInfo{.playerId = 7, .name = loud});
  EXPECT_EQ(untold.name, quiet);
  // A name that was not sent must stay unset, not turn into an empty one.
  EXPECT_FALSE(untold.unionName.has());
}

TEST(PlayerWordsTest, WhatThePublisherNamesKeepsThem) {
  EXPECT_EQ(Cleaned(msg::Achievement{.id = 7, .name = loud}).name, loud);
}
}
