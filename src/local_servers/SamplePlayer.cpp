/*
 * Builds a player with heroes, ships, money and bags, and changes these as requests earn and
 * spend. Give and Take go through Add, which sorts a thing by its type into a bag, the heroes, the
 * ships or the balances and tells the clients of the change. Take first settles a complete bill,
 * so a refused price costs nothing. Whatever pushes the player's info counts the fighting power
 * first, since the message carries it.
 */
#include "local_servers/SamplePlayer.h"

#include "base/Find.h"
#include "local_servers/GameServer.h"
#include "local_servers/SampleDeeds.h"
#include "local_servers/SampleMorale.h"
#include "local_servers/SampleShips.h"
#include "local_servers/SampleUnion.h"
#include "protocol/equipment.h"
#include "tables/CellFaults.h"
#include "tables/TableBagConfig.h"
#include "tables/TableEquipment.h"
#include "tables/TableItem.h"

namespace sample {
using enum msg::ItemBaseType;

namespace {
bool LiesInBag(int type) { return type == ITEM || type == EQUIPMENT || type == EQUIPMENT_STATIC; }

bool IsMoney(int64_t type) {
  // Whatever is neither named here nor kept in a bag counts as money, including a type added to
  // the enum later.
  constexpr int others[] = {DIAMOND, FREE_DIAMOND, EXP, TITLE, USER_DEFINE, HERO, HEROEXP, AUTO_CHESS_HERO, SHIP};
  return !LiesInBag(static_cast<int>(type)) && std::ranges::count(others, type) == 0;
}

int BagOfItem(int itemId) {
  // Equipment is looked up first; an id that neither table has goes to the custom item bag.
  if (const TableEquipment* row = tableEquipmentDao.GetById(itemId)) return row->bagType;
  return FieldOr(tableItemDao.GetById(itemId), &TableItem::bagType, msg::BagType::CUSTOM_ITEM_BAG);
}
}

Player& PlayerOf(GameServer& server) { return server.Shared<Player>(); }

Player::Player(GameServer& server)
    : info{.level = 40, .exp = 1200, .gender = 1, .diamond = 8600, .vipLevel = 3, .vipExp = 1400}, server(&server) {
  for (const int heroId : crew) heroes.push_back(Hero(heroId, info.level - static_cast<int>(heroes.size())));
  heroes[4]->star = 6;  // who can be promoted
  CountPower();
  for (const int shipId : {130001, 130002}) AddShip(shipId);
  for (const auto& ship : ships) ship->fleetId = 1;
  ships.front()->shipState = msg::ShipState::FIGHTING;
  for (const EnumName& type : NamesOf(COIN1))
    if (IsMoney(type.value)) money[static_cast<int>(type.value)] = 2500;
  money[COIN2] = 530'000;
  money[COIN3] = 12'000;
  money[STAMINA] = 120;
  money[KRA_ENERGY] = 900;
  Things some;
  // An item gets its fold count up to a cap of 60 to 96 that depends on the id: 211002 leaves 28
  // when divided by 37, so its cap is 88.
  for (const TableItem* row : tableItemDao)
    some.push_back(Item(row->itemId, std::clamp(row->foldCount, 1, 60 + row->itemId % 37)));
  for (const TableEquipment* row : tableEquipmentDao) some.push_back(Item(row->equipId));
  FillBags(some);
}

// Five who can be relied on, what they wear, and a small purse. All else is earned.
void Player::BeginAtTheBeginning() {
  constexpr int company = 5, learnt = 15;
  constexpr int order = 214011, captainsOrder = 214012, book = 215001, woodenSword = 230001, coconutWater = 216001,
                plank = 211002, herb = 212001, ring = 430001, pendant = 440001;
  isNewcomer = true;
  info.diamond = 300;
  heroes.clear();
  for (const int heroId : crew | std::views::take(company)) heroes.push_back(Hero(heroId, learnt));
  money = {{COIN1, 100},  {COIN2, 20'000},   {COIN3, 1000},   {STAMINA, 120},
           {ENERGY, 300}, {KRA_ENERGY, 900}, {YEAR_ACT, 100}, {HOMELAND_CREAM, 500}};
  FillBags({Item(order, 3), Item(captainsOrder), Item(book, 10), Item(woodenSword, 10), Item(coconutWater, 5),
            Item(plank, 10), Item(herb, 10), Item(ring), Item(pendant)});
  CountPower();
}

// Room is left for what the player will get.
void Player::FillBags(const Things& things) {
  constexpr size_t room = 10;
  bags.clear();
  for (const auto& thing : things) {
    const int bagType = BagOfItem(thing->id);
    const auto* row = Find(tableBagConfigDao, &TableBagConfig::bagType, bagType);
    // Two rooms stay free: a bag of 100 cells takes up to 80 stacks, and further ones are dropped.
    if (row && std::cmp_less(bags[bagType].size() + 2 * room, row->cellTotalNumber))
      bags[bagType].push_back(Stack(thing->id, static_cast<int>(thing->num), nextGuid++));
  }
  for (const TableBagConfig* row : tableBagConfigDao) {
    if (!bags.contains(row->bagType) && row->bagType < msg::BagType::CUSTOM_ITEM_BAG && !row->defaultOpen) continue;
    auto& cells = bags[row->bagType];
    // Rounded to whole rooms with space to spare: 23 stacks make (2 + 2) * 10 = 40 cells, unless
    // the bag has more free ones by its table.
    cells.resize(std::max<size_t>(HowMany(row->freeCellNumber), cells.empty() ? 0 : (cells.size() / room + 2) * room));
  }
}

void Player::CountPower() {
  const auto& formations = server->Shared<msg::SCGetFormationInfo>();
  const auto chosen = At(formations.formationInfoList, formations.currentformationInfoIndex);
  info.fightPower = 0;
  // Without a chosen formation, one made from the heroes is counted; places whose hero is not
  // found add nothing.
  for (const auto& place : chosen ? chosen->formationItems : Formation(heroes).formationItems) {
    if (const auto hero = Find(heroes, &msg::Hero::guid, int64_t{place->heroGuid})) info.fightPower += PowerOf(*hero);
  }
}

Gains Player::Beside(const msg::Hero& hero) const {
  Gains gains;
  for (const auto& add : strengthens) add(hero, gains);
  return gains;
}

int Player::PowerOf(const msg::Hero& hero) const { return Power(hero, Beside(hero)); }

msg::HeroBasePropInfo Player::PropertiesOf(const msg::Hero& hero) const {
  return Properties(hero, Beside(hero), MoraleOf(*server));
}

void Player::SyncStrength() {
  msg::SCSyncHeroBaseProp all;
  for (const auto& hero : heroes) all.heroBasePropInfos.push_back(PropertiesOf(*hero));
  CountPower();
  server->Push(all);
  server->Push(msg::SCSyncPlayer{info});
}

void Player::KeepIn(PlayerFile& file) {
  constexpr int64_t firstNumber = 1'000'000;  // earlier versions gave lower ones, and some of them twice
  file.Save("player", info);
  file.Save("newcomer", isNewcomer);
  file.Save("heroes", heroes);
  file.Save("ships", ships);
  file.Save("money", money);
  file.Save("bags", bags);
  file.Save("next number", nextGuid);
  // A saved number this high means that the stacks were numbered by the current rule, so they
  // stay.
  if (nextGuid >= firstNumber) return;
  nextGuid = firstNumber;
  if (file.IsNew()) return;
  // Renumbered stacks start above the old numbers, so they cannot clash with worn pieces, which
  // keep theirs.
  for (const auto& stack : bags | std::views::values | std::views::join)
    if (stack) stack->itemGuid = nextGuid++;
}

Things Player::Give(const Things& things) {
  for (const auto& thing : things) Add(*thing, thing->num);
  return things;
}

std::optional<Player::Bill> Player::BillFor(const Things& price) const {
  Bill bill;
  for (const auto& part : price) {
    // A negative part would turn a payment into a gift.
    if (part->num < 0) return std::nullopt;
    // Parts of the same kind are summed, so two that are affordable alone are checked together.
    bill[{part->type, LiesInBag(part->type) ? part->id : 0}] += part->num;
  }
  // Money pays for missing gold, and other diamonds for missing bound ones: the pages have asked.
  for (const auto& [type, other] : {std::pair{COIN3, COIN2}, {COIN1, DIAMOND}}) {
    const auto part = bill.find({type, 0});
    if (part == bill.end()) continue;
    // With a price of 500 and 300 in hand, 200 are missing: the bill keeps 300 of this type and
    // adds 200 of the other.
    const int64_t missing = std::max<int64_t>(part->second - Count({.type = type}), 0);
    part->second -= missing;
    if (missing > 0) bill[{other, 0}] += missing;
  }
  // Checked after the shift, so the replacing currency must cover its own part and what was moved
  // to it.
  for (const auto& [thing, amount] : bill)
    if (Count({.id = thing.second, .type = thing.first}) < amount) return std::nullopt;
  return bill;
}

void Player::Take(const Things& price) {
  const auto bill = BillFor(price);
  if (!bill) throw Refusal{"You cannot afford that."};
  for (const auto& [thing, amount] : *bill) {
    Add({.id = thing.second, .type = thing.first}, -amount);
    // Diamonds that stood in for missing coins count as spent too, as the bill already has them
    // moved.
    if (thing.first == DIAMOND) server->Shared<Deeds>().Note(Deeds::SpendDiamonds, static_cast<int>(amount));
  }
}

int64_t Player::Count(const msg::ItemBase& thing) const {
  if (thing.type == DIAMOND || thing.type == FREE_DIAMOND) return info.diamond;
  if (thing.type == EXP) return info.exp;
  if (!LiesInBag(thing.type)) return money.contains(thing.type) ? money.at(thing.type) : 0;
  int64_t count = 0;
  for (const auto& stack : bags | std::views::values | std::views::join)
    if (stack && stack->itemId == thing.id) count += stack->itemNumber;
  return count;
}

void Player::Add(const msg::ItemBase& thing, int64_t count) {
  if (LiesInBag(thing.type)) return AddToBag(thing.id, count);
  // The count is ignored for heroes and ships: a call adds one at most.
  if (thing.type == HERO) return AddHero(thing.id);
  if (thing.type == SHIP) {
    AddShip(thing.id);
    return server->Push(msg::SCSyncShipInfos{.infos = {ships.back()}});
  }
  if (thing.type == DIAMOND || thing.type == FREE_DIAMOND) info.diamond += count;
  if (thing.type == EXP) info.exp += count;
  if (IsMoney(thing.type)) money[thing.type] += count;
  Sync();
}

void Player::AddToBag(int itemId, int64_t count) {
  const bool stacks = !tableEquipmentDao.GetById(itemId);
  for (auto& [bagType, cells] : bags) {
    // When taking, no bag is skipped, so things in the warehouse are used as well.
    if (count > 0 && bagType != BagOfItem(itemId)) continue;  // the warehouse takes nothing by itself
    const int64_t before = count;
    for (auto& stack : cells) {
      if (!stack || stack->itemId != itemId || (count > 0 && !stacks)) continue;
      // Adding puts the whole count on the first matching stack. Taking 30 from stacks of 20 and
      // 15 empties the first and leaves 5 in the second.
      const int64_t change = std::max<int64_t>(count, -stack->itemNumber);
      count -= change;
      // An emptied stack leaves a free cell behind, so the others keep their places.
      if ((stack->itemNumber += static_cast<int>(change)) == 0) stack = nullptr;
    }
    if (count != before) SyncBag(bagType);
  }
  // A shortfall when taking ends here too, without an error; Take rules that out beforehand with
  // its bill.
  if (count <= 0) return;
  auto& cells = bags[BagOfItem(itemId)];
  // Stackable things take one new cell for the whole count, equipment one for each piece and at
  // most 100 of them.
  for (int64_t left = stacks ? 1 : std::min<int64_t>(count, 100); left > 0; --left) {
    const auto free = std::ranges::find(cells, msg::Ref<msg::Item>());
    (free == cells.end() ? cells.emplace_back() : *free) =
        Stack(itemId, stacks ? static_cast<int>(count) : 1, nextGuid++);
  }
  SyncBag(BagOfItem(itemId));
}

void Player::AddHero(int heroId) {
  // A hero the player already has is not given twice, and nothing is pushed.
  if (Find(heroes, &msg::Hero::heroId, heroId)) return;
  heroes.push_back(Hero(heroId, 1));
  Sync(*heroes.back());
}

// Numbers rise from the last ship, so the list must stay in that order for them to be unique.
void Player::AddShip(int shipId) { ships.push_back(NewShip(shipId, ships.empty() ? 1 : ships.back()->guid + 1)); }

msg::Hero& Player::HeroOf(int64_t guid) {
  if (const auto hero = Find(heroes, &msg::Hero::guid, guid)) return *hero;
  throw Refusal{"There is no such hero."};
}

msg::Item& Player::StackOf(int64_t guid) {
  for (const auto& stack : bags | std::views::values | std::views::join)
    if (stack && stack->itemGuid == guid) return *stack;
  for (const auto& hero : heroes)
    if (const auto worn = Find(hero->equips, &msg::Item::itemGuid, guid)) return *worn;
  throw Refusal{"There is no such item."};
}

void Player::Sync() {
  CountPower();
  server->Push(msg::SCSyncPlayer{info});
  server->Push(msg::SCSyncItemBase{Currencies()});
}

void Player::Sync(const msg::Hero& hero) {
  CountPower();
  server->Push(msg::SCSyncHero{{hero}});
  server->Push(msg::SCSyncHeroBaseProp{{PropertiesOf(hero)}});
  server->Push(msg::SCSyncPlayer{info});
  // After the pushes, so that these callbacks find the new power counted.
  for (const auto& tell : afterGrowth) tell();
}

void Player::Sync(const msg::Item& piece) {
  if (piece.equip) piece.equip->score = ScoreOf(piece);
  const auto wearer = Find(heroes, [&](const msg::Hero& hero) {
    return Find(hero.equips, &msg::Item::itemGuid, piece.itemGuid) != nullptr;
  });
  if (wearer) {
    Sync(*wearer);
  } else {
    SyncBag(msg::BagType::CUSTOM_EQUIP_BAG);
  }
}

void Player::SyncBag(int bagType) {
  msg::ContainerUpdateData bag{.bagType = bagType};
  // Free cells are sent too, as the whole bag goes out and a cell's number follows its position.
  for (const auto& stack : bags[bagType]) bag.cells.push_back(msg::Cell{bag.totalSize++, stack});
  server->Push(msg::SCUpdateContainer{bag});
}

// What does not fit the amount's 32 bits goes into the id.
Things Player::Currencies() const {
  // 5,000,000,000 becomes id 2 and amount 705,032,706, as 2 * 2,147,483,647 is taken out; amounts
  // below one part have id 0.
  constexpr int64_t part = std::numeric_limits<int32_t>::max();
  Things all;
  for (const auto& [type, amount] : money) {
    all.push_back(
        msg::ItemBase{.id = static_cast<int>(amount / part), .type = type, .num = static_cast<int>(amount % part)});
  }
  return all;
}

msg::PlayerDisplayInformation Player::Display() const { return Display(server->Shared<Union>().info); }

// The icon and the model come from the first of the crew list, not from the heroes the player has.
msg::PlayerDisplayInformation Player::Display(const msg::UnionBaseInfo& own) const {
  return {.playerId = info.playerId,
          .serverId = serverId,
          .level = info.level,
          .nickName = info.nickName,
          .gender = info.gender,
          .icon = fmt::format("hero_{}", crew[0]),
          .unionName = own.unionName,
          .fightPower = info.fightPower,
          .lastLoginTime = Now(),
          .modelId = crew[0],
          .unionId = own.unionId};
}
}
