/*
 * Builds the sample gift packs on offer, grouped by number, from lists written in code. A pack
 * begins in Pack at full price and then passes by value through small helpers that change a field
 * or two and hand it on, so they can be nested. The group functions gather the finished packs in
 * lists, and AllGiftPacks puts these in a map under the group's number. Nothing is stored between
 * calls: the map is built anew.
 */
#include "local_servers/samples/GiftPacks.h"

#include "base/WallClock.h"
#include "local_servers/state/Things.h"

namespace sample::gift_packs {
using enum msg::GiftCostTypeEnum;
using enum msg::GiftBuyNumLimitTypeEnum;

// A limit of zero or less means that the pack may be bought without end; a positive one counts per
// player. Of the packs below only 9203 leaves it out. The rewards come from the id unless With
// puts others in their place.
static msg::ActivityGiftInfo Pack(int id, std::string name, std::string icon, int currency, double price,
                                  int limit = 0) {
  return {.giftId = id,
          .giftType = msg::GiftType::PERMANENT,
          .buyNumLimitType = limit > 0 ? PERSONAL : NO_LIMIT,
          .limitNum = limit,
          .costType = currency,
          .price = price,
          .realPrice = price,
          .discount = 100,
          .rewards = Rewards(id, 4),
          .icon = "gift_" + icon,
          .giftName = std::move(name),
          .refreshType = msg::GiftRefreshType::DAILY};
}

// This is the outermost step, since it returns the Ref that the lists hold, while the other
// helpers take and return plain packs. Packs that skip it keep the default menu label.
static msg::Ref<msg::ActivityGiftInfo> In(int menu, msg::ActivityGiftInfo gift) {
  gift.menuLabel = menu;
  return gift;
}
static msg::ActivityGiftInfo Cheaper(msg::ActivityGiftInfo gift, double realPrice) {
  gift.realPrice = realPrice;
  // The percentage still to be paid, not the part saved, rounded down: 2.99 instead of 4.99 gives
  // 59, and 24 instead of 30 gives 80. The old price is the divisor, so a free pack must not come
  // through here.
  gift.discount = static_cast<int>(100 * realPrice / gift.price);
  gift.labelType = msg::GiftLabelTypeEnum::DISCOUNT;
  return gift;
}
static msg::ActivityGiftInfo Popular(msg::ActivityGiftInfo gift) {
  // Cheaper sets the same field, so if both were nested the outer one would win.
  gift.labelType = msg::GiftLabelTypeEnum::HOT_SALE;
  return gift;
}
static msg::ActivityGiftInfo Today(msg::ActivityGiftInfo gift) {
  // Only packs passed through here get an end of their own; the others keep the default end time.
  gift.endTime = MidnightIn(1);
  return gift;
}

static msg::ActivityGiftInfo With(Things rewards, msg::ActivityGiftInfo gift) {
  gift.rewards = std::move(rewards);
  return gift;
}

// What makes a young crew stronger.
static GiftPacks ForNewcomers() {
  constexpr int greatBook = 215005, woodenSword = 230001, captainsOrder = 214012;
  const auto gold = [](int amount) { return Money(msg::ItemBaseType::COIN3, amount); };
  return {With({Item(greatBook, 3), gold(2000), Item(woodenSword, 10)},
               Pack(9801, "Welcome aboard", "parcel", COLOR_DIAMOND, 0, 1)),
          With({Item(greatBook, 5), gold(4000), Item(captainsOrder, 2)},
               Pack(9802, "First provisions", "bag", RMB, 0.99, 1)),
          With({Item(greatBook, 10), gold(8000), Item(woodenSword, 50), Item(captainsOrder, 5)},
               Cheaper(Pack(9803, "A good start", "chest", RMB, 4.99, 2), 2.99))};
}

static GiftPacks OfMira() {
  return {Pack(9601, "A ladle a day", "stew", COLOR_DIAMOND, 0, 1),
          Cheaper(Pack(9602, "Mira's chest", "chest", RMB, 9.99, 2), 5.99),
          Pack(9603, "The cat's share", "bag", RMB, 2.99, 1), Pack(9604, "Old charts", "book", COLOR_DIAMOND, 200, 3)};
}

static GiftPacks OfTheDay() {
  return {In(1, Pack(9101, "A biscuit a day", "biscuit", COLOR_DIAMOND, 0, 1)),
          In(1, Popular(Pack(9102, "Ship's boy's bundle", "bag", RMB, 0.99, 3))),
          In(1, Today(Cheaper(Pack(9103, "Cook's delight", "stew", RMB, 9.99, 2), 4.99))),
          In(1, Pack(9104, "Boatswain's box", "chest", RMB, 9.99, 1)),
          In(2, Pack(9201, "A round for all", "tavern", COLOR_DIAMOND, 60, 5)),
          In(2, Cheaper(Pack(9202, "Sword lessons", "sword", COLOR_DIAMOND, 200, 3), 120)),
          In(2, Pack(9203, "Captain's library", "book", COLOR_DIAMOND, 300)),
          In(2, Pack(9204, "New boots", "dress", COLOR_DIAMOND, 30, 10)),
          In(2, Popular(Pack(9205, "A week ashore", "island", COLOR_DIAMOND, 450, 1))),
          In(3, Pack(9301, "Planks and pitch", "hammer", RMB, 9.99, 2)),
          In(3, Cheaper(Pack(9302, "A new figurehead", "dragon", RMB, 30, 1), 24)),
          In(3, Today(Pack(9303, "Powder and shot", "cannon", RMB, 2.99, 5))),
          In(3, Pack(9304, "Charts of the coast", "map", COLOR_DIAMOND, 80, 2)),
          In(3, Pack(9305, "A second anchor", "anchor", COLOR_DIAMOND, 150, 1))};
}

static GiftPacks Favoured() {
  return {In(1, Pack(9401, "For your sharpshooter", "bow", RMB, 2.99, 1)),
          In(1, Popular(Pack(9402, "More wind", "ship", RMB, 9.99, 1))),
          In(1, Pack(9403, "A friend for the parrot", "parrot", RMB, 0.99, 1)),
          In(1, Cheaper(Pack(9404, "What you lacked", "puzzle", COLOR_DIAMOND, 80, 1), 40))};
}

static GiftPacks OfTheHarvest() {
  return {In(1, Pack(9501, "Harvest crown", "crown", RMB, 30, 2)),
          In(1, Popular(Pack(9502, "Barrel of plenty", "potion", RMB, 12, 3))),
          In(1, Cheaper(Pack(9503, "Scarecrow's hoard", "treasure", RMB, 68, 1), 45)),
          In(1, Pack(9504, "An apple for everybody", "pie", COLOR_DIAMOND, 0, 1)),
          In(1, Pack(9505, "Lanterns for the deck", "lantern", COLOR_DIAMOND, 120, 2)),
          In(1, Pack(9506, "Dancing shoes", "party", COLOR_DIAMOND, 200, 1))};
}

static GiftPacks OfTheWeek() {
  return {In(1, Popular(Pack(9701, "Monday's rope", "fishing", RMB, 0.99, 1))),
          In(2, Pack(9702, "Midweek grog", "bottle", COLOR_DIAMOND, 90, 2)),
          In(2, Pack(9703, "Sunday's best", "dress", RMB, 4.99, 1)),
          In(1, Pack(9704, "Tuesday's stew", "stew", COLOR_DIAMOND, 30, 3)),
          In(1, Pack(9705, "Thursday's tale", "book", COLOR_DIAMOND, 60, 2)),
          In(1, Pack(9706, "Friday's luck", "dice", RMB, 2.99, 1))};
}
}

std::map<int, sample::GiftPacks> sample::AllGiftPacks() {
  using namespace gift_packs;
  // The keys must differ, for a map built from a list keeps only one entry for a key. The two
  // named constants are 0 and -1, so the plain numbers must stay clear of them.
  return {{usualPacks, OfTheDay()}, {favouredPacks, Favoured()}, {5, OfTheHarvest()}, {7, OfTheWeek()},
          {31, OfMira()},           {32, ForNewcomers()}};
}
