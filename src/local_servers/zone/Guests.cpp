/*
 * Answers the social requests of the zone: whom the player follows, who has visited a zone, which
 * flowers it got and what others did with the player's mood and message. The state lives in
 * objects that zone.Keep hands out, and the handlers hold references to them. Lists of people
 * start with sample players and are filled when first needed. Fame is shared with other answers
 * through ZoneFame, and whatever costs something goes through zone.Charge before it is credited.
 */
#include "base/Find.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Things.h"
#include "local_servers/zone/ZoneThings.h"
#include "tables/TableSendFlower.h"
#include "tables/TableSocialConfig.h"

namespace sample::zone_guests {
constexpr size_t peopleInPage = 8;
using People = std::vector<int64_t>;  // the latest first

struct Guests {
  std::map<int64_t, People> of;                                            // by whose zone it is
  // Bring keeps it so: a sender who comes again gets a larger entry, not a second one.
  std::map<int64_t, std::vector<msg::Ref<msg::FlowerHistory>>> flowersOf;  // one for each sender
  std::map<int64_t, int> footprints{};                                     // the day of the player's last one
};

static People Others(std::initializer_list<int> which) {
  People people;
  for (const int each : which) people.push_back(Other(each).playerId);
  return people;
}

static std::vector<msg::Ref<msg::HeadUserInfo>> HeadsOf(const ZoneServer& zone, const People& people, int page) {
  std::vector<msg::Ref<msg::HeadUserInfo>> heads;
  for (const int64_t user : PageOf(people, page, peopleInPage)) heads.push_back(zone.HeadOf(user));
  return heads;
}

// Erasing first keeps each user in the list once: with {2, 7}, a new visit of 7 gives {7, 2}.
// Somebody new is simply put in front.
static void MoveToFront(People& people, int64_t user) {
  std::erase(people, user);
  people.insert(people.begin(), user);
}

static void ServeFollows(ZoneServer& zone) {
  auto& followed = zone.Keep("followed", Others({2, 7}));
  zone.Answer("/relation/isFollow", [&](int64_t user) { return std::ranges::count(followed, user) > 0; });
  zone.Answer("/relation/addFollow", [&](int64_t user) { MoveToFront(followed, user); });
  zone.Answer("/relation/removeFollow", [&](int64_t user) { std::erase(followed, user); });
  zone.Answer("/relation/get", [&](int page) {
    return msg::SCRelationGet{PageCount(followed.size(), peopleInPage), HeadsOf(zone, followed, page)};
  });
}

static People& GuestsOf(Guests& guests, int64_t owner) {
  // Only a zone that was not asked about before gets the sample guests, so later visits are not
  // overwritten. The reference stays good while other owners are added, as a map does not move its
  // elements.
  const auto [place, isNew] = guests.of.try_emplace(owner);
  if (isNew) place->second = Others({4, 1, 9, 3, 12, 6, 15, 8, 2, 18, 7, 11});
  return place->second;
}

static void ServeVisits(ZoneServer& zone, Guests& guests) {
  zone.Answer("/footprint/cai", [&](int64_t owner) {
    // The exchange writes today's date and gives back the earlier one in a single step. A second
    // footprint in the same zone on the same day is refused before guests, popularity or gifts
    // change; another owner's zone has its own date.
    if (std::exchange(guests.footprints[owner], Deeds::Today()) == Deeds::Today())
      throw Refusal{"Your last footprint is still wet."};
    MoveToFront(GuestsOf(guests, owner), zone.Asker().userId);
    auto& fame = zone.Shared<ZoneFame>().of[owner];
    ++fame.popularity;
    const bool hasGift = fame.gift > 0;
    constexpr int rose = 229001;
    // The owner's stock, filled by /gift/add, pays for the rose. With none left the visit still
    // counts, but nothing is given.
    if (hasGift) --fame.gift, zone.Give(Item(rose));
    return msg::SCFootPrint{hasGift, rose, hasGift};
  });
  zone.Answer("/footprint/get",
              [&](const msg::CSFootPrint& asked) { return HeadsOf(zone, GuestsOf(guests, asked.userId), asked.page); });
  zone.Answer("/gift/add", [&](int count) {
    // Checked before the multiplication, because a negative count would turn the price into a
    // gain.
    if (count < 1 || count > TableSocialConfig::spacePutGiftMax) throw Refusal{"There is no room for so many."};
    // Throws when the player cannot pay, so the stock below grows only after a granted charge.
    zone.Charge(Money(msg::ItemBaseType::COIN3, count * TableSocialConfig::spaceSendGiftCost));
    zone.Shared<ZoneFame>().of[zone.Asker().userId].gift += count;
  });
}

static void Bring(const ZoneServer& zone, std::vector<msg::Ref<msg::FlowerHistory>>& all, int64_t sender, int flower,
                  int count) {
  auto own = std::ranges::find(all, sender, [](const auto& each) { return each->senderId; });
  if (own == all.end()) {
    // Inserting invalidates own, which is why it is set anew afterwards. A sender who is already
    // listed keeps the old place, although the time changes.
    all.insert(all.begin(), msg::FlowerHistory{.senderId = sender, .senderInfo = zone.HeadOf(sender)});
    own = all.begin();
  }
  msg::FlowerHistory& history = **own;
  history.lastSenderTime = Now();
  const auto kind = std::ranges::find(history.flowerMap, flower, [](const auto& each) { return each->flowerId; });
  if (kind == history.flowerMap.end()) {
    history.flowerMap.push_back(msg::FlowerCount{flower, count});
  } else {
    (*kind)->num += count;
  }
  // A flower that is missing from the table is counted above but adds no glamour.
  history.glamourNum +=
      count * FieldOr(Find(tableSendFlowerDao, &TableSendFlower::itemid, flower), &TableSendFlower::addGlamouNum, 0);
}

// What everybody has got before.
static std::vector<msg::Ref<msg::FlowerHistory>> EarlierFlowers(const ZoneServer& zone) {
  std::vector<msg::Ref<msg::FlowerHistory>> all;
  // Counts run 3, 4, 5, 6, 0, 1, 2 and round again, so the first flower brings 3 from player 5, 4
  // from player 2 and 5 from player 8.
  int count = 3;
  for (const TableSendFlower* flower : tableSendFlowerDao)
    for (const int64_t sender : Others({5, 2, 8})) Bring(zone, all, sender, flower->itemid, count++ % 7);
  // Bring has stamped everybody with the present. Here the times are spread out along the list:
  // 7.3 hours ago for the first sender, 14.6 for the second, 21.9 for the third.
  double hours = 0;
  for (const auto& history : all) history->lastSenderTime = InHours(hours -= 7.3);
  return all;
}

static void ServeFlowers(ZoneServer& zone, Guests& guests) {
  // The handlers take a copy of this lambda, since the local one is gone by the time they run. It
  // refers to guests and zone themselves, which must outlive the handlers.
  const auto flowersOf = [&](int64_t owner) -> auto& {
    const auto [place, isNew] = guests.flowersOf.try_emplace(owner);
    if (isNew) place->second = EarlierFlowers(zone);
    return place->second;
  };
  zone.Answer("/flower/flowerHistory", [&, flowersOf](const msg::CSFlowerFlowerHistory& asked) {
    const auto& all = flowersOf(asked.userId);
    return msg::SCFlowerFlowerHistory{PageCount(all.size(), peopleInPage), PageOf(all, asked.page, peopleInPage)};
  });
  zone.Answer("/flower/sendFlower", [&, flowersOf](const msg::CSFlowerSendFlower& asked) {
    const auto* flower = Find(tableSendFlowerDao, &TableSendFlower::itemid, asked.flowerId);
    if (!flower || asked.num < 1 || asked.num > TableSocialConfig::spaceSentFlowerMax)
      throw Refusal{"Nobody can carry such a bunch."};
    zone.Charge(Item(asked.flowerId, asked.num));
    // The same glamour is counted twice on purpose of two records: here for the receiver's fame,
    // and in Bring for what this sender has given.
    zone.Shared<ZoneFame>().of[asked.toUserId].glamour += asked.num * flower->addGlamouNum;
    Bring(zone, flowersOf(asked.toUserId), zone.Asker().userId, asked.flowerId, asked.num);
  });
}

// What others did with the mood and the message that the player had written before.
static std::vector<msg::Ref<msg::HistoryMessage>> History(ZoneServer& zone, int64_t now) {
  if (zone.IsOfNewcomer()) return {};
  // The values go out as the type of the message, so their order matters.
  enum { Repost, Like, Comment, Answer };
  // The same words and picture as the own mood in the moods' Begin, which writes that mood first
  // so that its id is ownMood. Change them together.
  const std::string mood = "My own flag, at last. It is upside down.",
                    message = "Welcome aboard! Leave a line before you go.";
  struct Told {
    int who, type;
    const char* words;
  };
  const Told told[] = {{6, Answer, "Is the crab still there?"},
                       {2, Answer, "A line. And a very small crab."},
                       {5, Like, ""},
                       {2, Like, ""},
                       {9, Repost, ""},
                       {3, Comment, "Turn the ship around, then it is right."}};
  std::vector<msg::Ref<msg::HistoryMessage>> all;
  double hours = 2;
  for (const Told& each : told) {
    const int64_t user = Other(each.who).playerId;
    const bool isAnswer = each.type == Answer;
    // The gaps grow by 1.8: 3.6 hours ago, then about 6.5, 11.7, 21, 37.8 and 68. The rows of told
    // must therefore stand with the latest first.
    all.push_back(msg::HistoryMessage{.time = now - static_cast<int64_t>((hours *= 1.8) * 3'600'000),
                                      .type = each.type,
                                      .originId = isAnswer ? ownMessage : ownMood,
                                      .operatorId = user,
                                      .operatorInfo = zone.HeadOf(user),
                                      .originContent = isAnswer ? message : mood,
                                      .originImage = isAnswer ? "" : zone.Pictures().AddressOf("111001"),
                                      .reply = each.words});
  }
  return all;
}

static void ServeHistory(ZoneServer& zone) {
  constexpr size_t newOnes = 3, inPage = 10;
  auto& isSeen = zone.Keep("history seen", false);
  // The time is taken once, when the handlers are set up, so the messages keep their dates from
  // one request to the next.
  const auto history = [&zone, now = Now()] { return History(zone, now); };
  // At most 3 of the 6 messages are announced, and 0 once /history/recently has been asked. A
  // newcomer has no history and gets 0 from the start.
  zone.Answer("/history/recentlySize",
              [=, &isSeen] { return isSeen ? 0 : static_cast<int>(std::min(history().size(), newOnes)); });
  zone.Answer("/history/recently", [=, &isSeen] {
    isSeen = true;
    return PageOf(history(), 1, newOnes);
  });
  zone.Answer("/history/getHistorys", [=](int page) {
    const auto all = history();
    return msg::SCGetHistorys{PageCount(all.size(), inPage), PageOf(all, page, inPage)};
  });
}

static const ZoneAnswers guestsEntry{[](ZoneServer& zone) {
  auto& guests = zone.Keep("guests", Guests());
  ServeFollows(zone);
  ServeVisits(zone, guests);
  ServeFlowers(zone, guests);
  ServeHistory(zone);
}};
}
