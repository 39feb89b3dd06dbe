/*
 * Runs the areas of a level frame by frame. A story area compares who stands in it with who stood
 * in it before, and reports the change. A damage area derives its phase from its age alone, and
 * effect, warning and buff follow from that phase. A spawner copies its damage model and queues
 * the copies in GameObjSpawnManager, so no object is created in the middle of an update.
 */
#include "scene/level/LevelObjects.h"

#include "base/Random.h"
#include "scene/level/GameObjSpawnManager.h"
#include "scene/level/hazards/RSBuff.h"
#include "scene/level/hazards/RSBuffManager.h"
#include "scene/objects/GameMonsterManager.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/views/SceneEffectManager.h"
#include "scene/world_ui/BossWarningEffectSlider.h"

// A circle has only a radius; a rectangle turns with its object.
static bool Holds(const GameObj& area, const GameObj* unit, bool isCircle, float radius, Vec2 size) {
  // A hidden area holds nobody, so hiding one makes its visitors leave and takes its buff away.
  if (!unit || !area.Root().ActiveInTree()) return false;
  if (isCircle) return area.GroundDistanceTo(unit->Position()) < radius;
  const Vec3 way = unit->Position() - area.Position();
  const Vec3 ahead = Normalize(Vec3{area.Direction().x, 0, area.Direction().z});
  // Measured from the centre, hence the halves: a size of 4 by 2 reaches 2 to each side and 1
  // ahead and behind. Both axes are flat, so height does not count.
  return std::abs(Dot(way, Cross(Vec3::up, ahead))) <= size.x / 2 && std::abs(Dot(way, ahead)) <= size.y / 2;
}

void LevelArea::Update(float) {
  if (GameObj* host = GameObjManager::GetHostPlayer()) Watch(*host);
  for (Npc* npc : GameNpcManager::Instance().Objects()) Watch(*npc);
  for (Monster* monster : GameMonsterManager::Instance().Objects()) Watch(*monster);
}

void LevelArea::Watch(GameObj& unit) {
  const bool isInside = Holds(*this, &unit, record->isCircle, record->radius, {record->sizeX, record->sizeZ});
  // Strangers outside get no entry, so the map holds just the units that were inside at their last
  // test.
  if (!isInside && !visitors.contains(unit.GUID)) return;
  visitors[unit.GUID].Test(isInside, RaidObjectId, SceneStateTyle::MainRaidArea, unit);
  // Erased only after Test has seen the unit outside, or its leaving would go untold.
  if (!isInside) visitors.erase(unit.GUID);
}

void SceneDamageArea::Update(float seconds) {
  const DamageAreaData& data = *record;
  // Time stands still for a hidden area, its warning and life span included.
  if (Root().ActiveInTree()) age += seconds;
  if (data.lifeSpan > 0 && age >= data.lifeSpan) return GameDamageAreaManager::Instance().DestroyObj(GUID);
  const float sinceWarning = age - data.warningFrameTime;
  const bool pauses = data.areaDamageEnableTime > 0 && data.areaDamageEnableInteral > 0;
  const float round = data.areaDamageEnableTime + data.areaDamageEnableInteral;
  // With a warning of 1, 2 seconds on and 3 off, a round is 5: at age 4 the remainder is 3, so it
  // is off; at age 6.5 it is 0.5, so it is on again.
  const bool isOn = sinceWarning >= 0 && (!pauses || std::fmod(sinceWarning, round) < data.areaDamageEnableTime);
  ShowEffect(isOn ? data.FrequencyEffectId : sinceWarning < 0 ? data.warningFrameEffectId : 0);
  FillWarning();
  const bool isCircle = data.areaType == DamageAreaType::CircleDamageArea;
  SetHurting(isOn && Holds(*this, GameObjManager::GetHostPlayer(), isCircle, data.Radius, {data.size_x, data.size_z}));
}

void SceneDamageArea::ShowEffect(int sceneEffectId) {
  // An unchanged id stops here, or the effect would restart in every frame.
  if (std::exchange(shownEffectId, sceneEffectId) == sceneEffectId) return;
  SceneEffectManager::Instance().DestroyEffect(effect);
  effect = SceneEffectManager::Instance().PlayEffect(sceneEffectId, *this);
}

void SceneDamageArea::FillWarning() {
  const bool isWarning = record->warningFrameTime > 0 && shownEffectId == record->warningFrameEffectId;
  Node* warning = isWarning ? SceneEffectManager::Instance().GetEffect(effect) : nullptr;
  // Asked anew in each frame, so a node that is not there yet gets its slider later.
  if (!warning) return;
  if (!warning->Get<BossWarningEffectSlider>()) warning->Add<BossWarningEffectSlider>().StartInit(record->areaType);
  warning->Get<BossWarningEffectSlider>()->UpdateSlider(age / record->warningFrameTime);
}

void SceneDamageArea::SetHurting(bool hurts) {
  // Acts on changes only, so one stay adds one buff, and Release may call this at any time.
  if (std::exchange(isHurting, hurts) == hurts) return;
  Player* player = GamePlayerManager::Instance().PlayerObj;
  if (!hurts) return RSBuffManager::Instance().RemoveBuff(player, record->buffId);
  if (player) RSBuffManager::Instance().AddRSBuff(RSBuffFactory::Create(record->buffId, *player));
}

void SceneDamageAreaSpawn::Update(float seconds) {
  constexpr int mostAtOnce = 64;
  const DamageAreaSpawnData& data = *record;
  // The countdown comes last in the test, so it rests while the spawner is hidden or has no model.
  // It starts at 0, which makes the first burst immediate.
  if (!data.damageModel || !Root().ActiveInTree() || (untilNext -= seconds) > 0) return;
  // Without an interval the wait becomes endless, and there is a single burst.
  untilNext = data.intervalTime > 0 ? data.intervalTime : std::numeric_limits<float>::infinity();
  for (int i = 0; i < std::min(data.spawnCount, mostAtOnce); ++i) {
    // A copy for each area, since position and life span are written into it.
    const auto area = std::make_shared<DamageAreaData>(*data.damageModel);
    // The root spreads the areas evenly over the disc: a sample of 0.25 gives half the range, and
    // that inner circle is a quarter of the surface.
    const float distance = data.circleRange * std::sqrt(Random::Float());
    area->Init("", true);
    area->SetPosition(Position() + Quat::AngleAxis(Random::Float(0, 360), Vec3::up) * Vec3::forward * distance);
    if (area->lifeSpan <= 0) area->lifeSpan = data.intervalTime;  // or they would pile up
    GameObjSpawnManager::Instance().Spawn(area);
  }
}
