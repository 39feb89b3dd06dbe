/*
 * Reforging of equipment in two steps. The first request pays, heats the forge and answers with
 * the piece as it is beside a copy with new properties, which are also kept as an offer under the
 * id of the piece. Only the confirmation writes that offer into the piece. The heat, the offers
 * and the plan for automatic reforging are kept by the server, and each has a request that reads
 * or uses it.
 */
#include "local_servers/SampleReplies.h"
#include "protocol/equipment.h"
#include "protocol/hero.h"
#include "tables/TableConfig.h"

namespace sample::reforging {
using enum msg::HeroPropEnum;

// Between which bounds the random properties are rolled.
static std::vector<msg::Ref<msg::PropValueLimit>> BoundsOf(const msg::Equipment& equip) {
  std::vector<msg::Ref<msg::PropValueLimit>> bounds;
  for (const auto& prop : equip.randProps) {
    // Dodge is a fraction and all else counts in points. The values rolled below stay within these
    // bounds: 0.01 to 0.07 for dodge and 20 to 100 for health.
    const double least = prop->propId == dodge ? 0.01 : 20, most = prop->propId == dodge ? 0.07 : 100;
    bounds.push_back(msg::PropValueLimit{prop->propId, most, least, prop->propValue});
  }
  return bounds;
}

// Each reforging heats the forge. Once it glows, it goes on until it has cooled down.
struct Heat {
  int value = 4200;  // 10000: it begins to glow
  bool isGlowing = false;
  std::map<int64_t, int> rolls{};  // while it glowed, by piece

  void Reforge(int64_t piece) {
    constexpr int most = 10000, more = 600;
    // Counted by the state before this reforging: the one that lights the glow doesn't count, the
    // one that ends it does.
    if (isGlowing) ++rolls[piece];
    // From 4200, nine reforgings lead to 9600, and the tenth is cut from 10200 to exactly 10000,
    // which the comparison below relies on.
    value = std::clamp(value + (isGlowing ? -TableConfig::OverloadReIdentifyCost : more), 0, most);
    // Between the two ends the old state decides, so 5000 glows on the way down but not on the way
    // up.
    isGlowing = value == most || (isGlowing && value > 0);
  }
};

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& rolled = server.Keep("pieces reforged", 0);
  auto& heat = server.Keep(Heat());
  auto& offers = server.Keep("reforged properties", std::map<int64_t, std::vector<msg::Ref<msg::PropValue>>>());
  server.Answer([&](const msg::CSReIdentifyEquip& asked) {
    me.Take(Item(211003, 2));
    msg::Item& piece = me.StackOf(asked.equipmentGuid);
    if (!piece.equip) throw Refusal{"This is no equipment."};
    piece.equip->randPropValueLimit = BoundsOf(*piece.equip);
    ++rolled;
    heat.Reforge(asked.equipmentGuid);
    // The new properties go into copies, so the piece keeps its old ones if the player never
    // confirms.
    msg::Item after = piece;
    msg::Equipment equip = *piece.equip;
    // No chance is involved, the counter picks the values: the 8th reforging gives dodge 0.01 * (1
    // + 1) = 0.02 and health 20 * (1 + 3) = 80.
    equip.randProps = {msg::PropValue{dodge, 0.01 * (1 + rolled % 7)}, msg::PropValue{maxHp, 20.0 * (1 + rolled % 5)}};
    equip.randPropValueLimit = BoundsOf(equip);
    after.equip = equip;
    // A later reforging of the same piece replaces the offer.
    offers[asked.equipmentGuid] = equip.randProps;
    return msg::SCReIdentifyEquip{piece, after};
  });
  server.Answer([&](const msg::CSReIdentifyConfirm& asked) {
    msg::Item& piece = me.StackOf(asked.equipmentGuid);
    // Without the look at contains, the brackets would add an empty offer and wipe the properties
    // of a piece that was never reforged.
    if (piece.equip && offers.contains(asked.equipmentGuid)) piece.equip->randProps = offers[asked.equipmentGuid];
    me.Sync(piece);
    return msg::SCReIdentifyConfirm{piece};
  });
  server.Show([&](const msg::CSGetEquipOverHaul&) { return msg::SCGetEquipOverHaul{heat.value, heat.isGlowing}; });
  server.Answer([&](const msg::CSGetEquipOverHaulReIdentify& asked) {
    return msg::SCGetEquipOverHaulReIdentify{asked.equipmentGuid, heat.rolls[asked.equipmentGuid]};
  });

  auto& plan = server.Keep(msg::SCGetAutoRefreshPlan{.maxTimes = 10});
  server.Show([&](const msg::CSGetAutoRefreshPlan&) { return plan; });
  server.Answer([&](const msg::CSSaveAutoRefreshPlan& asked) {
    plan.plans = asked.plans;
    plan.maxTimes = asked.maxTimes;
    return msg::SCSaveAutoRefreshPlan{};
  });
}};
}
