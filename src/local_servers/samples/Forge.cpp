/*
 * Answers the client's requests about equipment: refining it, passing a refine level on, breaking
 * it down, opening holes and setting gems. A typical handler looks the piece up with PieceOf,
 * changes it in place and returns it through Changed, which calls Sync on it first. Refining and
 * hole expansion share one running count, owed, in place of a random draw, so a failure at either
 * brings the next success at both nearer. The piece itself carries its level, failures and cards,
 * and price and chance are worked out from these whenever they are needed.
 */
#include "base/Cells.h"
#include "base/Find.h"
#include "features/equipment/refine/RefineInherit.h"
#include "local_servers/SampleReplies.h"
#include "protocol/equipment.h"
#include "queries/TableEquipRefineBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableEquipment.h"
#include "tables/TableEquipmentHoleExpand.h"
#include "tables/TableEquipPunchCost.h"
#include "tables/TableEquipRefineFailBuffCard.h"

namespace sample::forge {
using enum msg::HoleState;
constexpr int whetstone = 228001;

static int PositionOf(const msg::Item& piece) {
  return FieldOr(tableEquipmentDao.GetById(piece.itemId), &TableEquipment::equipPosition, 0);
}

static msg::Item& PieceOf(Player& me, int64_t guid) {
  msg::Item& piece = me.StackOf(guid);
  if (!piece.equip) throw Refusal{"This is no equipment."};
  return piece;
}

static msg::Item Changed(Player& me, const msg::Item& piece) {
  me.Sync(piece);
  return piece;
}

// The forge keeps its word: of ten attempts at 60 % six succeed, and none at 100 % fails.
static bool Succeeds(int& owed, double percent) {
  // After a success owed stays at 100 or more, and the next call drops the hundred. From 50 at 60
  // % it goes 110, 70, 130, 90, 150: three successes in five, then the same again. The clamp keeps
  // the step within 0 to 100, so help beyond 100 % is not carried over to later attempts.
  owed = owed % 100 + ToInt<int>(std::clamp(percent, 0., 100.));
  return owed >= 100;
}

static int TypeOf(const msg::Ref<msg::RefineCard>& card) {
  return FieldOr(tableEquipRefineFailBuffCardDao.GetById(card->cardId), &TableEquipRefineFailBuffCard::type, 0);
}
static bool HasCard(const msg::Item& piece, int type) {
  return std::ranges::count(piece.equip->refineCards, type, &TypeOf) > 0;
}

static Things PriceOf(const msg::Item& piece) {
  // At level 6 that is 700 coins, or 350 with DEC_COST, and 1 + 6 / 3 = 3 whetstones, which
  // DEC_HERO_STONE strikes off altogether. The cards are read here, so a price asked for after
  // UseCards can differ from the one before.
  const int level = piece.equip->refineLevel, gold = 100 * (level + 1);
  Things price{Money(msg::ItemBaseType::COIN3, HasCard(piece, msg::RefineCardType::DEC_COST) ? gold / 2 : gold)};
  if (!HasCard(piece, msg::RefineCardType::DEC_HERO_STONE)) price.push_back(Item(whetstone, 1 + level / 3));
  return price;
}

// As the client is told. It adds by itself what earlier failures and chosen items are good for.
static int ChanceOf(const msg::Item& piece) {
  // Level 6 gives 100 - 72 = 28. From level 7 on, where the sum would be 16, the floor of 20
  // holds. The card adds its 20 after the floor, and the cap at 100 matters only for levels 0 and
  // 1.
  const int usual = std::max(100 - 12 * piece.equip->refineLevel, 20);
  return std::min(HasCard(piece, msg::RefineCardType::ADD_SUCCESS) ? usual + 20 : usual, 100);
}
static double HelpFor(const msg::Item& piece, const Things& items) {
  const int level = piece.equip->refineLevel;
  double help =
      TableEquipRefineBlo::GetRefineFailedExtraAddValue(PositionOf(piece), level, piece.equip->refineFailCount);
  for (const auto& item : items) {
    int lowest = 0;
    const auto* limit = TableEquipRefineBlo::GetRefineLimitByLevel(level, item->id, lowest);
    // An item without a limit row for this level adds nothing, and one with a row counts only up
    // to LimitNum: five items at an addRate of 2 and a limit of 3 add 6.
    if (limit) help += limit->addRate * std::min<int>(item->num, limit->LimitNum);
  }
  return help;
}

// Depends on the refineLevel that the piece has at the moment, so Refine calls it on both sides of
// the change. Refine reads the result with [], where a missing id counts as 0.
static std::map<int, double> BonusOf(const msg::Item& piece) {
  std::map<int, double> bonus;
  const auto* row = TableEquipRefineBlo::GetByPosAndRefineLevel(PositionOf(piece), piece.equip->refineLevel);
  for (const auto& [id, value] : Cells<int, double>(row ? row->addProp : "")) bonus[id] = value;
  return bonus;
}

static void Refine(msg::Item& piece, int level) {
  // The values in mainProps are taken to include the bonus of the present level, so only the
  // difference is added: 500 with a bonus of 40 before and 55 after becomes 515. The old bonus has
  // to be read before refineLevel changes. A bonus whose id is not among mainProps adds no new
  // property.
  auto before = BonusOf(piece);
  piece.equip->refineLevel = level;
  auto after = BonusOf(piece);
  std::vector<msg::Ref<msg::PropValue>> props;  // the client may still hold the old ones
  for (const auto& prop : piece.equip->mainProps)
    props.push_back(msg::PropValue{prop->propId, prop->propValue + after[prop->propId] - before[prop->propId]});
  piece.equip->mainProps = props;
}

// Gives a reference to the slot itself, so that SetGem can put a new Hole in its place.
// cmp_greater_equal compares the signed index with the unsigned size by their true values.
static msg::Ref<msg::Hole>& HoleAt(msg::Item& piece, int index) {
  if (index < 0 || std::cmp_greater_equal(index, piece.equip->holes.size())) throw Refusal{"There is no such hole."};
  return piece.equip->holes[static_cast<size_t>(index)];
}

static void SetGem(Player& me, msg::Item& piece, int index, int gemId) {
  auto& hole = HoleAt(piece, index);
  if (hole->state == NOTOPEN || hole->state == EXPANDNOTOPEN) throw Refusal{"That hole is closed."};
  // A gemId of 0 only empties the hole, which is how unmounting works. The hole is rewritten last
  // because its old gemId is needed until the old gem has been given back. State and colour carry
  // over.
  if (gemId > 0) me.Take(Item(gemId));
  if (hole->gemId > 0) me.Give(Item(hole->gemId));
  hole = msg::Hole{hole->state, hole->color, gemId, index};
}

// Each is for one attempt, but the last kind waits for a failure.
static void UseCards(msg::Item& piece, bool isSuccess) {
  // Has to run after the price, the chance and the loss of a level have been settled, since all of
  // them read the cards. A failure clears the lot; a success leaves just DEC_FAIL_BACK_RATE.
  std::erase_if(piece.equip->refineCards, [=](const auto& card) {
    return !isSuccess || TypeOf(card) != msg::RefineCardType::DEC_FAIL_BACK_RATE;
  });
}

static void Punch(Player& me, msg::Item& piece) {
  const auto closed = std::ranges::find_if(
      piece.equip->holes, [](const auto& hole) { return hole->state == NOTOPEN || hole->state == EXPANDNOTOPEN; });
  if (closed == piece.equip->holes.end()) throw Refusal{"It has no more room."};
  const auto* kind = tableEquipmentDao.GetById(piece.itemId);
  // The position counts from 0 and picks the cost rows together with the equipment's useLevel;
  // among those, the one with the same quality applies. Without a match the hole opens for
  // nothing.
  const int index = static_cast<int>(closed - piece.equip->holes.begin());
  const auto* row = kind ? Find(tableEquipPunchCostDao.GetByTwoIndex(kind->useLevel, index),
                                &TableEquipPunchCost::equipQuality, kind->equipQuality)
                         : nullptr;
  if (row) me.Take(CommonMethod::ParseItemBase(row->punchCost));
  *closed = msg::Hole{(*closed)->state == NOTOPEN ? USEROPEN : EXPANDOPEN, (*closed)->color, 0, index};
}

static void ServeRefining(GameServer& server, int& owed) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSEquipmentPreRefine& asked) {
    const msg::Item& piece = PieceOf(me, asked.equipmentGuid);
    return msg::SCEquipmentPreRefine{.nextCost = PriceOf(piece), .succRate = ChanceOf(piece)};
  });
  server.Answer([&](const msg::CSEquipmentRefine& asked) {
    msg::Item& piece = PieceOf(me, asked.equipmentGuid);
    const int level = piece.equip->refineLevel;
    // Price and chance must be read before UseCards removes the cards they depend on. HelpFor also
    // needs the old refineFailCount, which is updated further down.
    me.Take(PriceOf(piece));
    me.Take(asked.refineAddItem);
    const bool isSuccess = Succeeds(owed, ChanceOf(piece) + HelpFor(piece, asked.refineAddItem));
    // Above level 5 a failure costs a level unless the card prevents it: 6 falls to 5, while 5
    // stays 5.
    const bool isLevelDown = !isSuccess && level > 5 && !HasCard(piece, msg::RefineCardType::DEC_FAIL_BACK_RATE);
    UseCards(piece, isSuccess);
    Refine(piece, level + isSuccess - isLevelDown);
    piece.equip->refineFailCount = isSuccess ? 0 : piece.equip->refineFailCount + 1;
    return msg::SCEquipmentRefine{.equipment = Changed(me, piece),
                                  .isSuccess = isSuccess,
                                  .isLevelDown = isLevelDown,
                                  .nextCost = PriceOf(piece),
                                  .nextSuccRate = ChanceOf(piece)};
  });
  server.Answer([&](const msg::CSGetRefineFailCard& asked) {
    msg::Item& piece = PieceOf(me, asked.equipmentGuid);
    msg::SCGetRefineFailCard drawn;
    // The cards follow from owed: with 50 the three are 3, 4 and 1. Three neighbouring numbers
    // never share a remainder by 4, so the cards differ. The piece gets the first one, and the
    // failures counted so far are used up for it.
    for (const int card : {owed, owed + 1, owed + 2}) drawn.cards.push_back(msg::RefineCard{1 + card % 4, 1});
    piece.equip->refineCards.push_back(drawn.cards.front());
    piece.equip->refineFailCount = 0;
    return drawn;
  });
}

static void ServeSmith(GameServer& server) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSEquipmentInherit& asked) {
    msg::Item &from = PieceOf(me, asked.equipmentGuidFrom), &to = PieceOf(me, asked.equipmentGuidTo);
    const int64_t price = RefineInherit::GetInheritCost(from.equip->refineLevel);
    me.Take({Money(msg::ItemBaseType::COIN1, static_cast<int>(price))});
    // The target's own level is replaced, not added to. This has to come before the source is
    // reset, or there would be only 0 to hand on.
    Refine(to, from.equip->refineLevel);
    Refine(from, 0);
    return msg::SCEquipmentInherit{Changed(me, from), Changed(me, to)};
  });
  server.Answer([&](const msg::CSEquipmentDecompose& asked) {
    Things found;
    for (auto& place : me.bags[msg::BagType::CUSTOM_EQUIP_BAG]) {
      if (!place || std::ranges::count(asked.equipmentGuid, place->itemGuid) == 0) continue;
      found.push_back(Item(whetstone, 2 + place->equip->refineLevel));
      // The place is emptied and not erased, so the other things keep their positions and the loop
      // stays valid. A piece at level 3 yields five whetstones, handed over once the loop is
      // through.
      place = nullptr;
    }
    me.SyncBag(msg::BagType::CUSTOM_EQUIP_BAG);
    return msg::SCEquipmentDecompose{me.Give(found)};
  });
}

static void ServeHoles(GameServer& server, int& owed) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSEquipmentPunch& asked) {
    msg::Item& piece = PieceOf(me, asked.equipmentGuid);
    Punch(me, piece);
    return msg::SCEquipmentPunch{.equipment = Changed(me, piece)};
  });
  server.Answer([&](const msg::CSEquipmentGemMount& asked) {
    msg::Item& piece = PieceOf(me, asked.equipmentGuid);
    SetGem(me, piece, asked.location, asked.gemId);
    return msg::SCEquipmentGemMount{Changed(me, piece)};
  });
  server.Answer([&](const msg::CSEquipmentGemUnmount& asked) {
    msg::Item& piece = PieceOf(me, asked.equipmentGuid);
    SetGem(me, piece, asked.location, 0);
    return msg::SCEquipmentGemUnmount{Changed(me, piece)};
  });
  server.Answer([&](const msg::CSExpandHole& asked) {
    msg::Item& piece = PieceOf(me, asked.equipmentGuid);
    const auto* row = First(tableEquipmentHoleExpandDao.GetByOneIndex(piece.itemId));
    const size_t count = piece.equip->holes.size();
    if (!row || std::cmp_greater_equal(count, row->maxExtendHoleNum)) throw Refusal{"It has no more room."};
    // count is what the piece has already: with 3 holes the fourth is paid for, with 4 the fifth,
    // and from 5 on the price of the sixth applies.
    const auto [cost, chance] = count < 4   ? std::pair(row->expandHole4Cost, row->expandHole4Rate)
                                : count < 5 ? std::pair(row->expandHole5Cost, row->expandHole5Rate)
                                            : std::pair(row->expandHole6Cost, row->expandHole6Rate);
    me.Take(CommonMethod::ParseItemBase(cost));
    const bool isSuccess = Succeeds(owed, chance);
    // The cost is gone either way. A hole won here is still closed, and Punch has to open it
    // before SetGem accepts a gem. count is the size before the push and thus the new hole's
    // position.
    if (isSuccess) piece.equip->holes.push_back(msg::Hole{.state = EXPANDNOTOPEN, .pos = static_cast<int>(count)});
    return msg::SCExpandHole{isSuccess, Changed(me, piece)};
  });
}

static SampleReplies entry{[](GameServer& server) {
  // Starting halfway lets the very first attempt succeed from 50 % upwards.
  int& owed = server.Keep("attempts at the forge", 50);  // of a hundred, towards the next that succeeds
  ServeRefining(server, owed);
  ServeSmith(server);
  ServeHoles(server, owed);
}};
}
