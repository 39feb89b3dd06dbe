/*
 * Runs the buffs of a run map from their table rows. `RSBuffFactory::Create` picks the class by
 * the row's apply type, `ExcuteBuff` starts the clocks, and `Update` then applies the buff at each
 * interval until its duration is over or its player is gone. A subclass such as `BloodBuff` gives
 * `ApplyBuff` its effect.
 */
#include "scene/level/hazards/RSBuff.h"

#include "base/Clock.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/raid.h"
#include "scene/Events.h"
#include "scene/objects/Player.h"
#include "tables/TableRaidRunMapBuff.h"

RSBuff::RSBuff(int buffId, Player& parent)
    : parent(parent), buffId(buffId), tablebuff(tableRaidRunMapBuffDao.GetById(buffId)), isBuffOver(!tablebuff) {}

RSBuff::~RSBuff() = default;

bool RSBuff::CanRemove() const { return tablebuff && tablebuff->canRemove == 0; }

void RSBuff::ExcuteBuff() {
  isBuffOver = !tablebuff;
  if (isBuffOver) return;
  if (tablebuff->duration > 0) startTime = TheClock().time;
  // With an interval the first effect comes one interval later, otherwise at once and only once. A
  // duration of 5000 and an interval of 2000 apply it after about 2 and 4 seconds.
  if (tablebuff->interval > 0) {
    startIntervalTime = TheClock().time;
  } else {
    ApplyBuff();
  }
}

void RSBuff::Update() {
  const double now = TheClock().time;
  // Without a positive duration `startTime` is not set here, so time does not end the buff.
  if (!parent || (startTime && now - *startTime >= tablebuff->duration / 1000.0)) isBuffOver = true;
  if (isBuffOver || !startIntervalTime || now - *startIntervalTime < tablebuff->interval / 1000.0) return;
  startIntervalTime = now;
  ApplyBuff();
}

void RSBuff::ApplyBuff() { Log::Error("ApplyBuff:{}", buffId); }
void RSBuff::OnRemoveBuff() { Log::Error("OnRemoveBuff:{}", buffId); }

void BloodBuff::ApplyBuff() {
  constexpr double most = std::numeric_limits<int>::max();
  const double damageNum = text::ParseOr(TableBuff()->buffApplyParams, 0.0);
  // Converting a double beyond the range of int is undefined, so such a number, or NaN, is sent as
  // 0.
  Tell(msg::CSRaidHpChange{.changeHp = std::abs(damageNum) <= most ? static_cast<int>(damageNum) : 0});
  const auto hit = std::make_shared<ActionHitData>();
  hit->animation = text::Trim(TableBuff()->buffApplyAnim);
  hit->speed = 1;
  parent->AddState(ActionState_Hit, hit);
  EventManager::TriggerEvent(CommonEvent::On_Hit_Red_Screen);
}

// Returns null for an unknown id and for other apply types, so callers have to check.
std::shared_ptr<RSBuff> RSBuffFactory::Create(int buffId, Player& player) {
  const auto* row = tableRaidRunMapBuffDao.GetById(buffId);
  if (row && BuffApplyType(row->buffApplyType) == BuffApplyType::OperationBlood) {
    return std::make_shared<BloodBuff>(buffId, player);
  }
  Log::Error("not handle buffid :{}", buffId);
  return nullptr;
}
