/*
 * Serves the moods that players write, with their pictures, forwards, likes and replies. One Moods
 * object holds it all; moods.all is kept with new entries in front, and the handlers look moods up
 * by id through MoodOf. Begin fills an empty list with sample moods before a list is shown or a
 * mood is sent. Stored moods hold bare picture names and user ids; Told and Answer turn them into
 * addresses, names and counts for the asker on the way out.
 */
#include "local_servers/state/Things.h"
#include "local_servers/zone/ZoneThings.h"

namespace sample::zone_moods {
using Mood = msg::Ref<msg::Blog>;
constexpr size_t moodsInPage = 5, repliesInPage = 10;

// What the players have written, the latest first.
struct Moods {
  std::vector<Mood> all;
  std::map<int64_t, std::vector<msg::Ref<msg::Reply>>> replies;  // by mood, the latest first
  // Filled by /blog/preSendImage and emptied by the next /blog/sendBlog that contains images.
  std::vector<std::string> awaitedPictures;  // by name, as moods have theirs until somebody is told of them
  // One counter for moods, replies and picture names, so no two of them share a number. It starts
  // at ownMood because the history refers to the player's first mood by that id.
  int64_t nextId = ownMood;

  // Awaited pictures are left out. The counter has to go along with the lists, or new entries
  // would repeat the ids of old ones.
  auto Saved() { return std::tie(all, replies, nextId); }
};

static msg::Blog Told(ZoneServer& zone, const msg::Blog& mood) {
  msg::Blog told = mood;
  // The addresses are put into a copy of the content. The stored one must keep names, as the next
  // call would otherwise look for the address of an address.
  msg::BlogContent content = *mood.blogContent;
  for (std::string& image : content.images) image = zone.Pictures().AddressOf(image);
  told.blogContent = content;
  return told;
}

static msg::SCRecvBlogs Answer(ZoneServer& zone, Moods& moods, const std::vector<Mood>& chosen, int page) {
  msg::SCRecvBlogs reply{.maxPage = PageCount(chosen.size(), moodsInPage)};
  for (const Mood& mood : PageOf(chosen, page, moodsInPage)) {
    // For a mood without replies this makes an empty list, which then gives a size of 0.
    const auto& replies = moods.replies[mood->blogId];
    msg::Blog told = Told(zone, *mood);
    told.hasZan = std::ranges::count(told.hasZanedUserIds, zone.Asker().userId) > 0;
    told.zanSize = static_cast<int>(told.hasZanedUserIds.size());
    // Three names at most, while zanSize counts everybody; /blog/laodZan gives the full list. As
    // addZan inserts in front, these are the latest three.
    for (const int64_t user : told.hasZanedUserIds | std::views::take(3))
      told.zanPeopleInfos.push_back(msg::SimpleUserInfo{user, zone.HeadOf(user).name});
    told.replySize = static_cast<int>(replies.size());
    told.maxReplyPage = PageCount(replies.size(), repliesInPage);
    told.replyInfos = PageOf(replies, 1, repliesInPage);
    reply.blogs.push_back(told);
  }
  return reply;
}

static Mood Write(const ZoneServer& zone, Moods& moods, int64_t owner, const std::string& words,
                  std::vector<std::string> images, double hoursAgo = 0) {
  // Mood and content get the same id. Forward later gives its mood the content id of the mood it
  // came from, so the two differ only for forwards.
  const int64_t id = moods.nextId++, now = InHours(-hoursAgo);
  const msg::HeadUserInfo head = zone.HeadOf(owner);
  return msg::Blog{.blogId = id,
                   .blogContentId = id,
                   .createTime = now,
                   .ownerId = owner,
                   .ownerUserInfo = head,
                   .content = words,
                   .blogContent = msg::BlogContent{.blogContentId = id,
                                                   .originBlogId = id,
                                                   .createTime = now,
                                                   .authorUserId = owner,
                                                   .authorUserInfo = head,
                                                   .content = words,
                                                   .imageCount = static_cast<int>(images.size()),
                                                   .images = std::move(images)}};
}

static msg::Ref<msg::Reply> Comment(const ZoneServer& zone, Moods& moods, int64_t writer, int64_t answered,
                                    const std::string& words) {
  return ReplyOf(zone, moods.nextId++, writer, answered, words);
}

static Mood Forward(const ZoneServer& zone, Moods& moods, int64_t owner, msg::Blog& from, const std::string& words) {
  // Write makes a fresh id and a content of its own, which is then replaced by that of the
  // forwarded mood. If B forwards mood 10 as 11 and C forwards 11 as 12, both have content 10.
  Mood made = Write(zone, moods, owner, words, {});
  made->isFromforward = true;
  made->blogContentId = from.blogContentId;
  made->blogContent = from.blogContent;
  // Words of those in between are kept, the latest first. In the same example 11 has no history,
  // as 10 is no forward, and 12 has the words of B.
  if (from.isFromforward) {
    made->forwardHistoryes = from.forwardHistoryes;
    made->forwardHistoryes.insert(
        made->forwardHistoryes.begin(),
        msg::ForwardHistory{from.ownerId, from.content, msg::SimpleUserInfo{from.ownerId, from.ownerUserInfo->name}});
  }
  // Counts for the mood that was forwarded directly, not for the ones further back.
  ++from.beForwardCount;
  return made;
}

struct EarlierMood {
  int who;
  const char* words;
  std::vector<int> pictures;
  int likes;
};
static const EarlierMood earlierMoods[] = {
    {1, "Two suns this evening. Or too much rum.", {112001, 112002}, 4},
    {4, "My cook says the stew is blue on purpose. I say it is a cry for help.", {}, 2},
    {2, "New sails! They cost more than the ship.", {113001}, 7},
    {6, "Whoever found my left boot in the tavern: it bites.", {}, 1},
    {9, "First time around the cape without losing anybody. Well, not for long.", {111002, 111003, 113002}, 5},
    {3, "A gull has moved into my hat. We have come to an agreement.", {}, 3},
    {7, "Three days of fog. The parrot has told all its stories twice.", {113003}, 0},
    {5, "Sold the cannon, bought a piano. No regrets so far.", {}, 6},
};

// The sample players have been busy before anybody looks.
static void Begin(ZoneServer& zone, Moods& moods) {
  // Samples are written once. It has to run before a new mood is inserted, since a list with that
  // one mood would count as begun.
  if (!moods.all.empty()) return;
  const auto user = [](int which) { return Other(which).playerId; };
  // Written before all others to get the id ownMood, but 90 hours old and thus appended at the
  // end. A newcomer has none.
  std::vector<Mood> own;
  if (!zone.IsOfNewcomer()) {
    own = {Write(zone, moods, zone.Asker().userId, "My own flag, at last. It is upside down.", {"111001"}, 90)};
    own[0]->hasZanedUserIds = {user(2), user(5)};
  }
  double hours = 0.4;
  for (const EarlierMood& each : earlierMoods) {
    std::vector<std::string> images;
    // A bare number as a name is what makes the server paint the picture from its own films.
    for (const int hero : each.pictures) images.push_back(fmt::to_string(hero));
    // Ages grow by 1.7, from 0.68 hours for the first to about 28 for the eighth, so pushing back
    // keeps the latest in front.
    Mood mood = Write(zone, moods, user(each.who), each.words, images, hours *= 1.7);
    // Likes come from the players that follow the writer in number: 4 likes for player 1 are those
    // of 2, 3, 4 and 5.
    for (int i = 0; i < each.likes; ++i) mood->hasZanedUserIds.push_back(user(each.who + i + 1));
    moods.all.push_back(mood);
  }
  moods.all.insert(moods.all.end(), own.begin(), own.end());
  // The replies belong to moods by their place in earlierMoods: 0 is the two suns, 2 the new
  // sails. The forward is inserted last, because it moves everything from place 1 on.
  auto& talk = moods.replies[moods.all[0]->blogId];
  talk = {Comment(zone, moods, user(1), user(6), "There is never too much rum."),
          Comment(zone, moods, user(6), 0, "I saw three."), Comment(zone, moods, user(8), 0, "Where is that bay?"),
          Comment(zone, moods, user(2), 0, "Paint it!")};
  moods.replies[moods.all[2]->blogId] = {Comment(zone, moods, user(4), 0, "And they are worth more, too.")};
  Mood forward = Forward(zone, moods, user(8), *moods.all[2], "I want these as well.");
  forward->createTime = InHours(-0.3);
  moods.all.insert(moods.all.begin() + 1, forward);
}

// Throws for an unknown id, so callers need no check of their own. The reference holds only until
// moods.all changes.
static Mood& MoodOf(Moods& moods, int64_t id) {
  const auto found = std::ranges::find(moods.all, id, [](const Mood& mood) { return mood->blogId; });
  if (found == moods.all.end()) throw Refusal{"That mood is gone."};
  return *found;
}

static void ServeLists(ZoneServer& zone, Moods& moods) {
  const auto hot = [&](int page) {
    Begin(zone, moods);
    // Sorted as a copy, as moods.all has to stay in its own order. The stable sort leaves moods
    // with equally many likes in that order: of two with 2 likes, the cook's stew comes before the
    // player's flag.
    auto sorted = moods.all;
    std::ranges::stable_sort(sorted, std::greater(), [](const Mood& mood) { return mood->hasZanedUserIds.size(); });
    return Answer(zone, moods, sorted, page);
  };
  zone.Answer("/blog/getGsHotBlog", hot);
  zone.Answer("/blog/getWorldHotBlog", hot);
  zone.Answer("/blog/getViewBlogs", [&](const msg::CSGetViewBlogs& asked) {
    Begin(zone, moods);
    return Answer(zone, moods, moods.all, asked.page);
  });
  zone.Answer("/blog/getSendblogs", [&](const msg::CSGetSendBlogs& asked) {
    Begin(zone, moods);
    auto own = moods.all;
    // Filtered before paging, so that the number of pages is that of this writer alone.
    std::erase_if(own, [&](const Mood& mood) { return mood->ownerId != asked.userId; });
    return Answer(zone, moods, own, asked.page);
  });
  zone.Answer("/blog/getOneBlog", [&](int64_t id) {
    Begin(zone, moods);
    // A list of one goes through Answer to get the same likes and replies as in the lists. MoodOf
    // has thrown if there is no such mood, so the first element exists.
    return *Answer(zone, moods, {MoodOf(moods, id)}, 1).blogs[0];
  });
}

static void ServeWriting(ZoneServer& zone, Moods& moods) {
  zone.Answer("/blog/preSendImage", [&](int count) {
    std::vector<std::string> places;
    // Names from an attempt that was never sent are dropped, or they would end up in the next
    // mood.
    moods.awaitedPictures.clear();
    // Nine at most; zero or less gives an empty list. With nextId at 17, a count of 2 makes
    // mood_17 and mood_18, and the mood itself becomes 19.
    for (int i = 0; i < std::min(count, 9); ++i) {
      const std::string name = fmt::format("mood_{}", moods.nextId++);
      places.push_back(zone.Pictures().PlaceFor(name));
      moods.awaitedPictures.push_back(name);
    }
    return places;
  });
  zone.Answer("/blog/sendBlog", [&](const msg::CSBlogSendBlog& asked) {
    Begin(zone, moods);
    // The exchange takes the names and leaves none, so the same pictures cannot go into a second
    // mood. A mood without images leaves them waiting.
    auto images = asked.containsImage ? std::exchange(moods.awaitedPictures, {}) : std::vector<std::string>();
    moods.all.insert(moods.all.begin(), Write(zone, moods, zone.Asker().userId, asked.content, std::move(images)));
    return Told(zone, *moods.all[0]);
  });
  zone.Answer("/blog/forwardBlog", [&](const msg::CSBlogForwardBlog& asked) {
    const Mood from = MoodOf(moods, asked.blogId);
    // A forward can still be listed after the mood it came from was deleted, so the content is
    // asked as well.
    if (from->blogContent->isDelete) throw Refusal{"That mood is gone."};
    moods.all.insert(moods.all.begin(), Forward(zone, moods, zone.Asker().userId, *from, asked.content));
    return Told(zone, *moods.all[0]);
  });
  zone.Answer("/blog/deleteBlog", [&](int64_t id) {
    const Mood mood = MoodOf(moods, id);
    if (mood->ownerId != zone.Asker().userId) throw Refusal{"That is not your mood."};
    // Only the mood that the content was written for marks it as deleted. Deleting a forward takes
    // away just that forward.
    if (!mood->isFromforward) mood->blogContent->isDelete = true;
    std::erase(moods.all, mood);
  });
}

static void ServeOpinions(ZoneServer& zone, Moods& moods) {
  zone.Answer("/blog/addZan", [&](int64_t id) {
    auto& users = MoodOf(moods, id)->hasZanedUserIds;
    // Liking twice changes nothing, so zanSize counts people and not taps.
    if (std::ranges::count(users, zone.Asker().userId) == 0) users.insert(users.begin(), zone.Asker().userId);
  });
  zone.Answer("/blog/cancelZan",
              [&](int64_t id) { std::erase(MoodOf(moods, id)->hasZanedUserIds, zone.Asker().userId); });
  zone.Answer("/blog/laodZan", [&](int64_t id) {
    std::vector<msg::Ref<msg::SimpleUserInfo>> people;
    for (const int64_t user : MoodOf(moods, id)->hasZanedUserIds)
      people.push_back(msg::SimpleUserInfo{user, zone.HeadOf(user).name});
    return people;
  });
  zone.Answer("/blog/reply", [&](const msg::CSBlogReply& asked) {
    // MoodOf is asked first because replies[...] would make a list for any id, even one without a
    // mood.
    auto& all = moods.replies[MoodOf(moods, asked.blogId)->blogId];
    all.insert(all.begin(), Comment(zone, moods, zone.Asker().userId, asked.beReplierId, asked.content));
    return *all[0];
  });
  zone.Answer("/blog/deleteReply", [&](const msg::CSBlogDeleteReply& asked) {
    std::erase_if(moods.replies[asked.blogId], [&](const auto& reply) { return reply->replyId == asked.replyId; });
  });
  zone.Answer("/blog/loadReply", [&](const msg::CSBlogLoadReply& asked) {
    const auto& all = moods.replies[asked.blogId];
    return msg::SCBlogLoadReply{PageCount(all.size(), repliesInPage), PageOf(all, asked.page, repliesInPage)};
  });
}

static const ZoneAnswers moodsEntry{[](ZoneServer& zone) {
  auto& moods = zone.Keep("moods", Moods());
  ServeLists(zone, moods);
  ServeWriting(zone, moods);
  ServeOpinions(zone, moods);
}};
}
