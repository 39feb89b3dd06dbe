#include "local_servers/state/Ships.h"
#include "base/Find.h"
#include "base/Random.h"
#include "base/Text.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Shop.h"
#include "local_servers/state/Skills.h"
#include "local_servers/state/World.h"
#include "queries/TableItemBlo.h"
#include "queries/TableShipBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"

namespace sample::ships {
using enum msg::ShipState;

static msg::ShipPropValue& AttributeOf(msg::ShipInfo& ship, int attribute) {
  if (const auto value = Find(ship.propList, &msg::ShipPropValue::shipPropType, attribute)) return *value;
  throw Refusal{"She has nothing of the kind."};
}

// Spends points on an attribute, or takes them back.
static void Spend(msg::ShipInfo& ship, msg::ShipPropValue& value, int points) {
  const auto* rate = TableShipBlo::GetShipPropRate(ship.shipId, value.shipPropType);
  value.pointNum += points;
  ship.pointNum -= points;
  if (rate) value.propValue = rate->extraValue + rate->rate * static_cast<float>(value.pointNum);
}

static msg::ShipSkillInfo Draw(int index) {
  msg::ShipSkillInfo skill{.openState = 1, .index = index, .quality = 1 + Random::Int(0, 5)};
  const int first = Random::Int(0, 4);
  for (int i = 0; i < 1 + skill.quality / 3; ++i) {
    const int id = (first + i) % 4 + 1;
    const double value = id == 4 ? 3 * skill.quality : 0.015 * skill.quality;
    skill.attributes.push_back(msg::ShipAttributeInfo{.attributeId = id, .values = {value}});
  }
  return skill;
}

static void StockStores(std::map<int, Shop::Good>& goods) {
  constexpr std::pair<int, int> prices[] = {{223031, 900}, {223032, 600}, {223021, 1500}, {223022, 4000},
                                            {223041, 80},  {223042, 60},  {223003, 700},  {223005, 1200}};
  for (int index = 12000; const auto& [item, price] : prices)
    goods[index++] = {Money(msg::ItemBaseType::COIN2, price), Item(item), msg::ShopType::SHIP_SHOP, 1};
}

// The ship that sets out helps her crew: by what she is, by her points (in hundredths) and by her skills.
static void Strengthen(const Player& me, Gains& gains) {
  using enum msg::HeroPropEnum;
  enum { Hull = 1, Guns = 3, Speed = 4 };
  const auto ship = Find(me.ships, &msg::ShipInfo::shipState, int{FIGHTING});
  if (!ship) return;
  gains.Add(FieldOr(TableShipBlo::GetTableShipReform(ship->shipId, ship->level), &TableShipReform::propList, ""));
  for (const auto& value : ship->propList) {
    if (value->shipPropType == Hull) gains.shares[maxHp] += value->propValue / 100;
    if (value->shipPropType == Guns) gains.shares[atk] += value->propValue / 100;
  }
  for (const auto& skill : ship->infos) {
    for (const auto& attribute : skill->attributes) {  // which have their properties' numbers
      auto& grows = attribute->attributeId == Speed ? gains.values : gains.shares;
      for (const double value : attribute->values) grows[attribute->attributeId] += value;
    }
  }
}

static void ServeYard(GameServer& server) {
  auto& me = PlayerOf(server);
  auto& skills = SkillsOf(server);
  server.Answer([&](const msg::CSShipCombine& asked) {
    const auto* row = TableShipBlo::GetTableShipMaker(asked.shipId);
    if (!row) throw Refusal{"Nobody knows how to build her."};
    if (skills.byType[msg::LifeSkillType::LIFE_COMPOSE_SHIP].level < row->level)
      throw Refusal{"You have to learn more first."};
    Things price = CommonMethod::ParseItemBase(row->resourceCost);
    price.push_back(Money(msg::ItemBaseType::ENERGY, row->energyCost));
    me.Take(price);
    auto ship = NewShip(asked.shipId, me.ships.empty() ? 1 : me.ships.back()->guid + 1);
    ship.shipState = CREATING;
    ship.countdown = Now() + row->costTime;
    me.ships.push_back(ship);
    return msg::SCShipCombine{ship};
  });
  server.Answer([&](const msg::CSReceiveShip& asked) {
    msg::ShipInfo& ship = ShipOf(me, asked.guid);
    if (ship.shipState != CREATING || ship.countdown > Now()) throw Refusal{"The paint is still wet."};
    ship.shipState = IDLE;
    const auto isSister = [&](const auto& other) { return other->shipId == ship.shipId && other->fleetId > 0; };
    if (std::ranges::none_of(me.ships, isSister)) ship.fleetId = 1;
    const auto* row = TableShipBlo::GetTableShipMaker(ship.shipId);
    return msg::SCReceiveShip{ship, skills.Practise(msg::LifeSkillType::LIFE_COMPOSE_SHIP, row ? row->addExp : 0)};
  });
  server.Answer([&](const msg::CSSetShipState& asked) {
    msg::ShipInfo& chosen = ShipOf(me, asked.guid);
    for (const auto& ship : me.ships)
      if (ship->shipState == FIGHTING) ship->shipState = IDLE;
    chosen.shipState = FIGHTING;
    WorldOf(server).sailedShip = 0;
    server.Push(msg::SCSyncShipInfos{.operation = msg::SyncShipEnum::UPDATE_SHIP, .infos = me.ships});
    me.SyncStrength();
    return msg::SCSetShipState{};
  });
}

static void ServeRefits(GameServer& server) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSShipReform& asked) {
    msg::ShipInfo& ship = ShipOf(me, asked.guid);
    me.Take(CommonMethod::ParseItemBase(RefitOf(ship, ship.level + 1).reformCost));
    ++ship.level;
    ship.pointNum += 4;
    OpenSkillPlaces(ship);
    me.SyncStrength();
    return msg::SCShipReform{ship};
  });
  server.Answer([&](const msg::CSChangeShipPropPoint& asked) {
    msg::ShipInfo& ship = ShipOf(me, asked.guid);
    msg::ShipPropValue& value = AttributeOf(ship, asked.propType);
    if (ship.pointNum < 1) throw Refusal{"No points are left."};
    Spend(ship, value, 1);
    me.SyncStrength();
    return msg::SCChangeShipPropPoint{ship};
  });
  server.Answer([&](const msg::CSResetShipPropPoint& asked) {
    msg::ShipInfo& ship = ShipOf(me, asked.guid);
    me.Take(CommonMethod::ParseItemBase(TableConfig::ShipPointResetCost));
    for (const auto& value : ship.propList) Spend(ship, *value, -value->pointNum);
    me.SyncStrength();
    return msg::SCResetShipPropPoint{ship};
  });
}

static void ServePlans(GameServer& server) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSAddShipPoint& asked) {
    msg::ShipInfo& ship = ShipOf(me, asked.guid);
    const Things limits = CommonMethod::ParseItemBase(RefitOf(ship, ship.level).itemUseLimit);
    const auto limit = asked.item ? Find(limits, &msg::ItemBase::id, asked.item->id) : nullptr;
    if (!limit) throw Refusal{"This does not help her."};
    auto used = Find(ship.itemUseRecord, &msg::KeyValueInt::key, limit->id);
    if (!used) used = ship.itemUseRecord.emplace_back(msg::KeyValueInt{.key = limit->id});
    if (asked.item->num < 1 || asked.item->num > limit->num - used->value) throw Refusal{"That is too much for her."};
    me.Take(*asked.item);
    used->value += asked.item->num;
    const auto* row = TableItemBlo::GetTableItem(limit->id);
    ship.pointNum += asked.item->num * text::ParseOr(row ? row->extendParams : "", 0);
    return msg::SCAddShipPoint{ship};
  });
}

static void ServeSkills(GameServer& server) {
  auto& me = PlayerOf(server);
  auto& drawn = server.Keep("ship skills drawn", std::map<std::pair<int64_t, int>, msg::ShipSkillInfo>());
  const auto placeOf = [&](int64_t guid, int index) -> msg::Ref<msg::ShipSkillInfo>& {
    msg::ShipInfo& ship = ShipOf(me, guid);
    if (index < 0 || index >= std::ssize(ship.infos) || ship.infos[index]->openState != 1)
      throw Refusal{"There is no room for a skill yet."};
    return ship.infos[index];
  };
  server.Answer([&, placeOf](const msg::CSResetShipSkill& asked) {
    auto& place = placeOf(asked.guid, asked.index);
    const msg::ShipSkillInfo skill = Draw(asked.index);
    if (place->attributes.empty()) {
      place = skill;
      me.SyncStrength();
    } else {
      me.Take(CommonMethod::ParseItemBase(TableConfig::shipSkillCost));
      drawn[{asked.guid, asked.index}] = skill;
    }
    return msg::SCResetShipSkill{ShipOf(me, asked.guid), skill.attributes, skill.quality};
  });
  server.Answer([&, placeOf](const msg::CSReplaceShipSkill& asked) {
    auto& place = placeOf(asked.guid, asked.index);
    const auto skill = drawn.extract({asked.guid, asked.index});
    if (skill.empty()) throw Refusal{"Nothing was drawn for this place."};
    place = skill.mapped();
    me.SyncStrength();
    return msg::SCReplaceShipSkill{ShipOf(me, asked.guid)};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  me.strengthens.push_back([&](const msg::Hero&, Gains& gains) { Strengthen(me, gains); });
  for (const auto& ship : me.ships) ship->countdown = server.PutRight(ship->countdown);
  StockStores(server.Shared<Shop>().goods);
  ServeYard(server);
  ServeRefits(server);
  ServePlans(server);
  ServeSkills(server);
}};
}
