/*
 * Checks the zone's client beneath the pages: the requests it writes, the events it raises from
 * replies, and the reading and cutting of texts. Sending returns before anything is answered, so
 * each test calls Settle before it looks at requests or at what its listeners heard. The first
 * request is a login that the client adds by itself, which is why the tests count from the second
 * one or take the first away.
 */
#include "features/social_zone/ZoneTest.h"

#include "base/Clock.h"
#include "data/player/PlayerData.h"
#include "engine/device/Paths.h"
#include "features/social_zone/client/ZoneReply.h"
#include "features/social_zone/Events.h"
#include "features/social_zone/SocialZoneTools.h"
#include "framework/events/EventManager.h"
#include "network/http/JsonHttpManager.h"

using testing::ElementsAre;
using testing::HasSubstr;

namespace {
struct ZoneClient : ZoneTest {
  template <class Event, class F>
  void Hear(Event event, F heard) {
    EventManager::AddEventListener(event, heard);
  }
};
}

TEST_F(ZoneClient, LogsInFirstAndShowsItsKeyAsItIs) {
  std::string name;
  Hear(CommonEvent::ON_TESSALY_RECV_BASIC_INFO, [&](const msg::Ref<msg::SCBasicInfo>& info) { name = info->name; });
  zone.SendBasicInfo(Me().playerId);
  zone.SendPing();
  Settle();
  const auto asked = service.Requests();
  // Two calls make three requests, and neither call had to wait for the login. The login goes out
  // without a key; the key from its answer is then the whole authorization header, with no scheme
  // in front.
  ASSERT_EQ(asked.size(), 3u);
  EXPECT_EQ(asked[0].path, "/user/login");
  EXPECT_THAT(asked[0].body, HasSubstr(fmt::format(R"("userId":{},)", Me().playerId)));
  EXPECT_EQ(asked[0].authorization, "");
  EXPECT_EQ(asked[1].path, "/user/basicInfo");
  // The id is sent as a bare number, not wrapped in an object.
  EXPECT_EQ(asked[1].body, fmt::to_string(Me().playerId));
  EXPECT_EQ(asked[1].authorization, fmt::format("key of {}", Me().playerId));
  EXPECT_EQ(asked[1].contentType, "application/json;charset=UTF-8");
  EXPECT_EQ(asked[2].body, "");
  EXPECT_EQ(name, Me().playerName);
}

TEST_F(ZoneClient, FindsWhatThePlayerWroteAfterANewStart) {
  const std::filesystem::path players = ThePaths().persistent + "/players";
  std::string introduction, mood;
  Hear(CommonEvent::ON_TESSALY_RECV_BASIC_INFO,
       [&](const msg::Ref<msg::SCBasicInfo>& info) { introduction = info->introduceTxt; });
  Hear(CommonEvent::ON_TESSALY_RECV_BLOG_GET_SEND_BLOGS,
       [&](const msg::Ref<msg::SCRecvBlogs>& moods) { mood = moods->blogs.at(0)->content; });
  // The old session is dropped first, then the address is changed, and only then does the client
  // start, so that its requests go to the new server.
  const auto start = [&](ZoneServer& server) {
    server.Open(players, Me().playerId, false);
    zone.Reset();
    zone.socialServerUrl = server.Address();
    zone.Init();
  };
  {
    // The first server is gone at the end of this block, before the second one starts. Only the
    // files in the players' folder can carry the texts over.
    ZoneServer today;
    start(today);
    zone.SendIntroduceText("Ann");
    zone.SendBlog("Fog again", false);
    Settle();
  }
  ZoneServer tomorrow;
  start(tomorrow);
  zone.SendBasicInfo(Me().playerId);
  zone.SendBlogGetSendBlogs(Me().playerId, 1);
  Settle();
  EXPECT_EQ(introduction, "Ann");
  EXPECT_EQ(mood, "Fog again");
}

TEST_F(ZoneClient, WritesEachRequestInTheFormOfItsAddress) {
  zone.SendIntroduceText("Ann");
  // Clearing the introduction has an address of its own and sends no body.
  zone.SendIntroduceText("");
  zone.SendBlogReply(5, -1, "a \"b\"");
  // The corners are passed as left down, left up, right down, right up, but written with the upper
  // one first on each side.
  zone.SendGetNearPerson({1.5, 2}, {1.5, 3}, {4, 2}, {4, 3});
  Settle();
  std::vector<std::string> lines;
  for (const auto& asked : service.Requests()) lines.push_back(asked.path + " " + asked.body);
  // Takes away the login.
  lines.erase(lines.begin());
  EXPECT_THAT(
      lines,
      ElementsAre(R"(/user/introduceTxt {"data":"Ann"})", "/user/introduceTxtEmpty ",
                  R"(/blog/reply {"blogId":5,"beReplierId":-1,"content":"a \"b\""})",
                  R"(/location/nearUsers {"leftUp":[1.5,3],"leftDown":[1.5,2],"rightUp":[4,3],"rightDown":[4,2]})"));
}

TEST_F(ZoneClient, PingsAfterTenQuietMinutes) {
  zone.SendPing();
  Settle();
  // The login is not counted.
  const auto pings = [&] { return service.Requests().size() - 1; };
  // One frame of 599 seconds stays just below the limit of 600, so no ping is added; two more
  // seconds pass it.
  Frames(1, 599);
  zone.Update();
  Settle();
  EXPECT_EQ(pings(), 1u);
  Frames(1, 2);
  zone.Update();
  Settle();
  EXPECT_EQ(pings(), 2u);
}

// Who has left the world hears nothing of it any more, and the next one logs in anew.
TEST_F(ZoneClient, KeepsAccountsApart) {
  int heard = 0;
  Hear(CommonEvent::ON_TESSALY_RECV_BASIC_INFO, [&](const msg::Ref<msg::SCBasicInfo>&) { ++heard; });
  zone.SendBasicInfo(1);
  // The reset comes while the request is still under way, so its answer must find no listener to
  // tell.
  zone.Reset();
  Settle();
  EXPECT_EQ(heard, 0);
  zone.Init();
  zone.SendBasicInfo(1);
  Settle();
  EXPECT_EQ(heard, 1);
  // The first login and its question are requests 0 and 1, as the question reached the service in
  // spite of the reset.
  EXPECT_EQ(service.Requests()[2].path, "/user/login");
}

TEST_F(ZoneClient, TellsPagesThatWaitOfFailures) {
  std::vector<std::string> heard;
  Hear(CommonEvent::ON_TESSALY_RECV_BLOG_SEND_BLOG,
       [&](const msg::Ref<msg::Blog>& mood) { heard.push_back(mood ? "mood" : "no mood"); });
  Hear(CommonEvent::ON_TESSALY_RECV_PERMISSION_GET,
       [&](const msg::Ref<msg::Permission>&) { heard.push_back("permission"); });
  Hear(CommonEvent::ON_TESSALY_RECV_INTRODUCE_TEXT, [&](const std::string& words) { heard.push_back(words); });
  Hear(CommonEvent::ON_TESSALY_RECV_RELATION_UPDATE, [&](int64_t, bool) { heard.push_back("relation"); });
  // Each round starts with the first two characters of its reply as a marker, {" or no. After
  // either kind of failure only the mood's event is raised, with a null record that its listeners
  // must expect; the other three requests fail without an event.
  for (const std::string reply : {R"({"result":{"status":false,"message":"no"}})", "no JSON"}) {
    heard.push_back(reply.substr(0, 2));
    for (const char* path : {"/blog/sendBlog", "/permission/get", "/user/introduceTxt", "/relation/addFollow"})
      service.Tell(path, reply);
    zone.SendBlog("", false);
    zone.SendPermissionGet();
    zone.SendIntroduceText("not taken");
    zone.SendFollowAdd(9);
    Settle();
  }
  EXPECT_THAT(heard, ElementsAre("{\"", "no mood", "no", "no mood"));
}

TEST(ZoneReplies, HaveNoMarkupOfStrangersAndNoGaps) {
  const JsonReply reply{.success = true, .data = R"({"blogId": 7, "content": "<size=90>a</size> <sprite=3> 1 < 2",
      "ownerUserInfo": {"name": "<color=#ff0000>Admin</color>\n", "level": null}, "unknown": [1],
      "replyInfos": [null, {"replyId": 1, "content": "x"}], "UserId": 3})"};
  const auto mood = ZoneReply::Read<msg::Ref<msg::Blog>>(reply);
  ASSERT_TRUE(mood);
  // Brackets that begin known markup are replaced, while the sprite tag and the plain comparison
  // stay as they are. In the name, the line break becomes a space as well.
  EXPECT_EQ((*mood)->content, "‹size=90>a‹/size> <sprite=3> 1 < 2");
  EXPECT_EQ((*mood)->ownerUserInfo->name, "‹color=#ff0000>Admin‹/color> ");
  // The data has no blogContent and a null level, yet both can be read: the record is filled in
  // and the number is 0.
  EXPECT_EQ((*mood)->blogContent->authorUserInfo->level, 0);
  ASSERT_EQ((*mood)->replyInfos.size(), 1u);
  // A reply without a replier keeps a null here, so whoever shows it has to ask first. The null
  // beside it in the list was dropped.
  EXPECT_FALSE((*mood)->replyInfos[0]->replierInfo);

  const auto flowers =
      ZoneReply::Read<msg::Ref<msg::FlowerHistory>>({.success = true, .data = R"({"flowerMap":{"4011":3,"x":1}})"});
  ASSERT_TRUE(flowers);
  // The object becomes a list of entries, and a key that is no number, such as "x", is left out.
  ASSERT_EQ((*flowers)->flowerMap.size(), 1u);
  EXPECT_EQ((*flowers)->flowerMap[0]->num, 3);
  EXPECT_TRUE(ZoneReply::Read<msg::Ref<msg::SCRecvBlogs>>({.success = true})) << "no data is an empty record";
  // A value of the wrong kind is refused, and so is a number too large for an int, rather than
  // being cut to fit.
  EXPECT_FALSE(ZoneReply::Read<bool>({.success = true, .data = "{}"}));
  EXPECT_FALSE(ZoneReply::Read<int>({.success = true, .data = "99999999999"}));
}

// Whatever a reply holds, it is read or refused.
TEST(ZoneReplies, EndureNonsense) {
  const std::string seeds[] = {
      R"({"maxPage":2,"blogs":[{"blogId":1,"ownerUserInfo":{"name":"a"},"blogContent":{"images":["http://a/b"]},"replyInfos":[{"replyId":4}]}]})",
      R"([{"userId":1,"name":"b"},{"userId":2}])", R"({"flowerHistories":[{"flowerMap":{"1":2}}]})", "[1,2,3]",
      "\"key\""};
  // The seed is the test framework's own flag, so a failing run can be repeated with the same
  // changes.
  std::mt19937 random(static_cast<unsigned>(GTEST_FLAG_GET(random_seed)));
  // Signs that matter to JSON and markup, letters from true and null, and two bytes that are not
  // valid UTF-8 on their own.
  const std::string pieces = "{}[]\",:0-9.eatrun<#>\\\n\x80\xff";
  const int rounds = std::getenv("LONG_TESTS") ? 200'000 : 2'000;
  for (int round = 0; round < rounds; ++round) {
    JsonReply reply{.success = true, .data = seeds[random() % std::size(seeds)]};
    // Up to five bytes are overwritten, and with none the seed is read as it is. Every text is
    // then read as all five types, so most shapes also meet a type they do not fit.
    for (unsigned changes = random() % 6; changes > 0; --changes) {
      char& place = reply.data[random() % reply.data.size()];
      place = pieces[random() % pieces.size()];
    }
    ZoneReply::Read<msg::Ref<msg::SCRecvBlogs>>(reply);
    ZoneReply::Read<std::vector<msg::Ref<msg::SimpleUserInfo>>>(reply);
    ZoneReply::Read<msg::Ref<msg::SCFlowerFlowerHistory>>(reply);
    ZoneReply::Read<std::vector<int64_t>>(reply);
    ZoneReply::Read<std::string>(reply);
  }
}

TEST(ZoneTools, CutTextsToAWidth) {
  using SocialZoneTools::GetStringAfterLimited;
  EXPECT_EQ(GetStringAfterLimited("abcdef", 4), "abcd...");
  EXPECT_EQ(GetStringAfterLimited("abcdef", 6), "abcdef");
  // A Chinese character is two wide, so four leaves room for two of them. The dots are not
  // counted.
  EXPECT_EQ(GetStringAfterLimited("海賊王女", 4), "海賊...");
  EXPECT_EQ(GetStringAfterLimited("🦜🦜", 7), "🦜...");
  // The widths are 1, 1, 2 and 4. Two parrots are thus 8 wide, which is why a limit of 7 above
  // keeps only one.
  EXPECT_EQ(SocialZoneTools::GetBP3StringLength("aé海🦜"), 8);
  EXPECT_EQ(SocialZoneTools::GenerateLinkFormatStr(300049, {"7", "8"}), "300049;7,8");
  // The semicolon stays even when no values follow.
  EXPECT_EQ(SocialZoneTools::GenerateLinkFormatStr(300049, {}), "300049;");
}
