#include "local_servers/SampleReplies.h"
#include "protocol/equipment.h"
#include "protocol/hero.h"

namespace sample::reforging {
using enum msg::HeroPropEnum;

// Between which bounds the random properties are rolled.
static std::vector<msg::Ref<msg::PropValueLimit>> BoundsOf(const msg::Equipment& equip) {
  std::vector<msg::Ref<msg::PropValueLimit>> bounds;
  for (const auto& prop : equip.randProps) {
    const double least = prop->propId == dodge ? 0.01 : 20, most = prop->propId == dodge ? 0.07 : 100;
    bounds.push_back(msg::PropValueLimit{prop->propId, most, least, prop->propValue});
  }
  return bounds;
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& rolled = server.Keep(0);
  auto& offers = server.Keep(std::map<int64_t, std::vector<msg::Ref<msg::PropValue>>>());
  server.Answer([&](const msg::CSReIdentifyEquip& asked) {
    me.Take(Item(211003, 2));
    msg::Item& piece = me.StackOf(asked.equipmentGuid);
    if (!piece.equip) throw Refusal{"This is no equipment."};
    piece.equip->randPropValueLimit = BoundsOf(*piece.equip);
    ++rolled;
    msg::Item after = piece;
    msg::Equipment equip = *piece.equip;
    equip.randProps = {msg::PropValue{dodge, 0.01 * (1 + rolled % 7)}, msg::PropValue{maxHp, 20.0 * (1 + rolled % 5)}};
    equip.randPropValueLimit = BoundsOf(equip);
    after.equip = equip;
    offers[asked.equipmentGuid] = equip.randProps;
    return msg::SCReIdentifyEquip{piece, after};
  });
  server.Answer([&](const msg::CSReIdentifyConfirm& asked) {
    msg::Item& piece = me.StackOf(asked.equipmentGuid);
    if (piece.equip && offers.contains(asked.equipmentGuid)) piece.equip->randProps = offers[asked.equipmentGuid];
    me.Sync(piece);
    return msg::SCReIdentifyConfirm{piece};
  });
  server.Reply(msg::SCGetEquipOverHaul{.overHaulValue = 4200});

  auto& plan = server.Keep(msg::SCGetAutoRefreshPlan{.maxTimes = 10});
  server.Answer([&](const msg::CSGetAutoRefreshPlan&) { return plan; });
  server.Answer([&](const msg::CSSaveAutoRefreshPlan& asked) {
    plan.plans = asked.plans;
    plan.maxTimes = asked.maxTimes;
    return msg::SCSaveAutoRefreshPlan{};
  });
}};
}
