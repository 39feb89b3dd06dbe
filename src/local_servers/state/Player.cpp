#include "local_servers/state/Player.h"

#include "base/Find.h"
#include "base/Parse.h"
#include "local_servers/GameServer.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Mails.h"
#include "local_servers/state/Morale.h"
#include "local_servers/state/Ships.h"
#include "local_servers/state/Union.h"
#include "protocol/equipment.h"
#include "tables/CellFaults.h"
#include "tables/TableBagConfig.h"
#include "tables/TableConfig.h"
#include "tables/TableEquipment.h"
#include "tables/TableHero.h"
#include "tables/TableItem.h"
#include "tables/TablePromoteMedalInfo.h"

namespace sample {
using enum msg::ItemBaseType;

namespace {
bool LiesInBag(int type) { return type == ITEM || type == EQUIPMENT || type == EQUIPMENT_STATIC; }

bool IsMoney(int64_t type) {
  constexpr int others[] = {DIAMOND, FREE_DIAMOND, EXP, TITLE, USER_DEFINE, HERO, HEROEXP, AUTO_CHESS_HERO, SHIP};
  return !LiesInBag(static_cast<int>(type)) && std::ranges::count(others, type) == 0;
}

int BagOfItem(int itemId) {
  if (const TableEquipment* row = tableEquipmentDao.GetById(itemId)) return row->bagType;
  return FieldOr(tableItemDao.GetById(itemId), &TableItem::bagType, msg::BagType::CUSTOM_ITEM_BAG);
}

bool Stacks(int itemId) { return !tableEquipmentDao.GetById(itemId); }

// The client shows no more.
size_t MostCellsOf(int bagType) {
  const auto* row = Find(tableBagConfigDao, &TableBagConfig::bagType, bagType);
  return row && row->isUnlimit == 0 ? HowMany(row->cellTotalNumber) : std::numeric_limits<size_t>::max();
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
  for (const TableItem* row : tableItemDao)
    some.push_back(Item(row->itemId, std::clamp(row->foldCount, 1, 60 + row->itemId % 37)));
  for (const TableEquipment* row : tableEquipmentDao) some.push_back(Item(row->equipId));
  FillBags(some);
}

constexpr int beginner = 10;  // the level of whoever comes aboard

// Five who can be relied on, what they wear, and a small purse. All else is earned.
void Player::BeginAtTheBeginning() {
  constexpr int company = 5;
  constexpr int order = 214011, captainsOrder = 214012, book = 215001, woodenSword = 230001, coconutWater = 216001,
                plank = 211002, herb = 212001, ring = 430001, pendant = 440001;
  isNewcomer = true;
  info.diamond = 300;
  heroes.clear();
  for (const int heroId : crew | std::views::take(company)) heroes.push_back(Hero(heroId, beginner));
  money = {{COIN1, 100},  {COIN2, 20'000},   {COIN3, 3000},   {STAMINA, 120},
           {ENERGY, 300}, {KRA_ENERGY, 900}, {YEAR_ACT, 100}, {HOMELAND_CREAM, 500}};
  FillBags({Item(order, 3), Item(captainsOrder), Item(book, 10), Item(woodenSword, 10), Item(coconutWater, 5),
            Item(plank, 10), Item(herb, 10), Item(ring), Item(pendant),
            Item(TableConfig::renameCardItemId)});  // the tutorial asks for a name
  CountPower();
}

// Room is left for what the player will get.
void Player::FillBags(const Things& things) {
  constexpr size_t room = 10;
  bags.clear();
  for (const auto& thing : things) {
    const int bagType = BagOfItem(thing->id);
    const auto* row = Find(tableBagConfigDao, &TableBagConfig::bagType, bagType);
    if (row && std::cmp_less(bags[bagType].size() + 2 * room, row->cellTotalNumber))
      bags[bagType].push_back(Stack(thing->id, static_cast<int>(thing->num), nextGuid++));
  }
  for (const TableBagConfig* row : tableBagConfigDao) {
    if (!bags.contains(row->bagType) && row->bagType < msg::BagType::CUSTOM_ITEM_BAG && !row->defaultOpen) continue;
    auto& cells = bags[row->bagType];
    cells.resize(std::max<size_t>(HowMany(row->freeCellNumber), cells.empty() ? 0 : (cells.size() / room + 2) * room));
  }
}

void Player::CountPower() {
  const auto& formations = server->Shared<msg::SCGetFormationInfo>();
  const auto chosen = At(formations.formationInfoList, formations.currentformationInfoIndex);
  info.fightPower = 0;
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
  for (const auto& tell : afterGrowth) tell();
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
  for (auto& [bagType, cells] : bags) {  // also where earlier versions put what found no room
    for (; cells.size() > MostCellsOf(bagType); cells.pop_back()) {
      const auto free = std::ranges::find(cells, msg::Ref<msg::Item>());
      if (free == cells.end()) break;
      std::swap(*free, cells.back());
    }
  }
  for (const TableBagConfig* row : tableBagConfigDao) {  // more cells may be free by now
    const auto bag = bags.find(row->bagType);
    if (bag != bags.end()) bag->second.resize(std::max<size_t>(bag->second.size(), HowMany(row->freeCellNumber)));
  }
  if (nextGuid >= firstNumber) return;
  nextGuid = firstNumber;
  if (file.IsNew()) return;
  for (const auto& stack : bags | std::views::values | std::views::join)
    if (stack) stack->itemGuid = nextGuid++;
}

Things Player::Give(const Things& things) {
  Things given;
  for (const auto& thing : things) {
    const auto come = thing->type == HERO ? WhatComesOf(thing) : thing;
    Add(*come, come->num);
    given.push_back(come);
  }
  return given;
}

// Whoever is aboard already sends a medal or some fragments.
msg::Ref<msg::ItemBase> Player::WhatComesOf(const msg::Ref<msg::ItemBase>& hero) const {
  constexpr int fragments = 10;
  const bool isKnown = Find(heroes, &msg::Hero::heroId, int{hero->id}) != nullptr;
  const TableHero* row = isKnown ? tableHeroDao.GetById(hero->id) : nullptr;
  const auto* medal = tablePromoteMedalInfoDao.GetById(FieldOr(row, &TableHero::medalItemId, 0));
  if (medal) return Item(medal->medalId, text::ParseOr(medal->medalNum, 1));
  const int fragment = FieldOr(row, &TableHero::fragItemId, 0);
  return fragment > 0 ? Item(fragment, fragments) : hero;
}

std::optional<Player::Bill> Player::BillFor(const Things& price) const {
  Bill bill;
  for (const auto& part : price) {
    if (part->num < 0) return std::nullopt;
    bill[{part->type, LiesInBag(part->type) ? part->id : 0}] += part->num;
  }
  // Money pays for missing gold, and other diamonds for missing bound ones: the pages have asked.
  for (const auto& [type, other] : {std::pair{COIN3, COIN2}, {COIN1, DIAMOND}}) {
    const auto part = bill.find({type, 0});
    if (part == bill.end()) continue;
    const int64_t missing = std::max<int64_t>(part->second - Count({.type = type}), 0);
    part->second -= missing;
    if (missing > 0) bill[{other, 0}] += missing;
  }
  for (const auto& [thing, amount] : bill)
    if (Count({.id = thing.second, .type = thing.first}) < amount) return std::nullopt;
  return bill;
}

void Player::Take(const Things& price) {
  const auto bill = BillFor(price);
  if (!bill) throw Refusal{"You cannot afford that."};
  for (const auto& [thing, amount] : *bill) {
    Add({.id = thing.second, .type = thing.first}, -amount);
    if (thing.first == DIAMOND) server->Shared<Deeds>().Note(Deeds::SpendDiamonds, static_cast<int>(amount));
  }
}

int64_t Player::Count(const msg::ItemBase& thing) const {
  if (thing.type == DIAMOND || thing.type == FREE_DIAMOND) return info.diamond;
  if (thing.type == EXP) return info.exp;
  if (!LiesInBag(thing.type)) return money.contains(thing.type) ? money.at(thing.type) : 0;
  int64_t count = 0;
  const auto bag = bags.find(BagOfItem(thing.id));  // what lies in a storage, or at the dealer's, does not count
  if (bag == bags.end()) return 0;
  for (const auto& stack : bag->second)
    if (stack && stack->itemId == thing.id) count += stack->itemNumber;
  return count;
}

void Player::Add(const msg::ItemBase& thing, int64_t count) {
  if (LiesInBag(thing.type)) return count < 0 ? TakeFromBag(thing.id, -count) : PutIntoBag(thing.id, count);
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

size_t Player::RoomIn(int bagType) const {
  using enum msg::BagType;
  static const std::vector<msg::Ref<msg::Item>> none;
  const auto bag = bags.find(bagType);
  const auto& cells = bag == bags.end() ? none : bag->second;
  const size_t free = static_cast<size_t>(std::ranges::count(cells, msg::Ref<msg::Item>()));
  const bool isStorage = bagType >= COMMON_STORAGE_ONE && bagType <= COMMON_STORAGE_FIVE;  // its cells are bought
  return free + (isStorage ? 0 : MostCellsOf(bagType) - std::min(MostCellsOf(bagType), cells.size()));
}

bool Player::HasRoomFor(const Things& things) const {
  std::map<int, size_t> cells;
  for (const auto& thing : things) {
    if (!LiesInBag(thing->type) || (Stacks(thing->id) && Count(*thing) > 0)) continue;
    cells[BagOfItem(thing->id)] += Stacks(thing->id) ? 1 : static_cast<size_t>(std::max<int>(thing->num, 0));
  }
  return std::ranges::all_of(cells, [this](const auto& bag) { return bag.second <= RoomIn(bag.first); });
}

msg::Ref<msg::Item>& Player::FreePlaceIn(int bagType) {
  if (RoomIn(bagType) == 0) throw Refusal{"There is no room."};
  auto& cells = bags[bagType];
  const auto free = std::ranges::find(cells, msg::Ref<msg::Item>());
  return free == cells.end() ? cells.emplace_back() : *free;
}

void Player::PutIntoBag(int itemId, int64_t count) {
  const int bagType = BagOfItem(itemId);
  const auto stack = std::ranges::find_if(
      bags[bagType], [=](const auto& each) { return each && each->itemId == itemId && Stacks(itemId); });
  if (stack != bags[bagType].end()) {
    (*stack)->itemNumber += static_cast<int>(count);
  } else {
    const int64_t aStack = Stacks(itemId) ? count : 1;
    int64_t left = std::min(count, 100 * aStack);
    for (; left > 0 && RoomIn(bagType) > 0; left -= aStack)
      FreePlaceIn(bagType) = Stack(itemId, static_cast<int>(aStack), nextGuid++);
    if (left > 0) {
      server->Shared<Post>().deliver({.title = "No room",
                                      .content = "Your bags are full, Captain. We keep this for you.",
                                      .sender = "Harbour office",
                                      .itemBases = {Item(itemId, static_cast<int>(left))}});
    }
  }
  SyncBag(bagType);
}

void Player::TakeFromBag(int itemId, int64_t count) {
  const int bagType = BagOfItem(itemId);
  for (auto& stack : bags[bagType]) {
    if (!stack || stack->itemId != itemId) continue;
    const int taken = static_cast<int>(std::min<int64_t>(count, stack->itemNumber));
    count -= taken;
    if ((stack->itemNumber -= taken) == 0) stack = nullptr;
  }
  SyncBag(bagType);
}

void Player::AddHero(int heroId) {
  if (Find(heroes, &msg::Hero::heroId, heroId)) return;
  heroes.push_back(Hero(heroId, beginner));
  Sync(*heroes.back());
}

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
  for (const auto& stack : bags[bagType]) bag.cells.push_back(msg::Cell{bag.totalSize++, stack});
  server->Push(msg::SCUpdateContainer{bag});
}

// What does not fit the amount's 32 bits goes into the id.
Things Player::Currencies() const {
  constexpr int64_t part = std::numeric_limits<int32_t>::max();
  Things all;
  for (const auto& [type, amount] : money) {
    all.push_back(
        msg::ItemBase{.id = static_cast<int>(amount / part), .type = type, .num = static_cast<int>(amount % part)});
  }
  return all;
}

msg::PlayerDisplayInformation Player::Display() const { return Display(server->Shared<Union>().info); }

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
