/*
 * Plays the ship's part in a raid as phases driven by frames. StartMove picks a model, Load waits
 * for it and begins the approach, and at the end of the start curve BeginFight looks for the war
 * house. Two shots follow, then the departure along the end curve, during which the result page
 * opens. Begin sets the clock back at each of these changes, so times count within one phase.
 * Without a ship node or a war house the ship goes straight to its departure, as the result
 * belongs there.
 */
#include "features/home_land/scene/HomeLandShip.h"

#include "base/Clock.h"
#include "engine/looks/Trail.h"
#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/HomeLandFightResultArgs.h"
#include "features/home_land/scene/HomeLandCannonballLife.h"
#include "features/home_land/scene/SceneHomeLand.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "render/models/AniName.h"
#include "tables/TableConfig.h"
#include "tables/TableSailorModel.h"
#include "tables/TableShip.h"
#include "tables/TableShipModel.h"
#include "ui/pages/PageManager.h"
#include "ui/widgets/Spawn.h"

static Class<HomeLandShip> homeLandShipEntry{"HomeLandShip"};

HomeLandShip* HomeLandShip::CreateShipCurve(Node& parent) { return Spawn<HomeLandShip>(TemplatePath, parent); }

static const TableSailorModel* FilesOfShip(int shipId) {
  const auto* ship = tableShipDao.GetById(shipId);
  // The ids are followed from ship to ship model to sailor model, and a gap at either step gives
  // null.
  const auto* look = ship ? tableShipModelDao.GetById(ship->modelId) : nullptr;
  return look ? tableSailorModelDao.GetById(look->ModelId) : nullptr;
}

// The player is shown how it ended whatever ship it was.
void HomeLandShip::StartMove(int shipId, bool itsOwn) {
  isAttack = itsOwn;
  const auto* files = FilesOfShip(shipId);
  // An id without a full chain of rows falls back to the spare ship. If that has no files either,
  // nothing is loaded and the phase stays None.
  if (!files) files = FilesOfShip(spareShip);
  if (files) Run(Load(files->ModelId, fmt::format("Models/{0}_l/{0}_l", files->ModelRes)));
}

void HomeLandShip::Leave() {
  model.reset();
  phase = Phase::None;
  Destroy(&node);
}

Routine HomeLandShip::Load(int modelId, std::string files) {
  constexpr float size = 0.3f;
  model = std::make_unique<UFModel>(files);
  co_await Until([this] { return model->IsLoaded(); });
  Node* ship = model->Create(*shipTrans, modelId);
  if (ship) ship->SetLocalScale(Vec3::one * size);
  Begin(ship ? Phase::Approach : Phase::Departure);
}

void HomeLandShip::Begin(Phase next) {
  phase = next;
  eplose = 0;
  if (auto* animation = model->Animation()) animation->Play(next == Phase::Fight ? AniName::STAND : AniName::RUN);
}

void HomeLandShip::OnFrame() {
  if (phase == Phase::None) return;
  // Both the old and the new time are kept, because Sail needs the two to find the heading. The
  // time is unscaled, so a change of the game's time scale doesn't stretch the fight.
  const float before = std::exchange(eplose, eplose + TheClock().unscaledDelta);
  if (phase == Phase::Approach) {
    if (!Sail(*shipStartCurve, before)) BeginFight();
  } else if (phase == Phase::Fight) {
    FireInTurn();
  } else {
    constexpr float untilResult = 2;
    // Clearing showResult in the same test opens the page once only. The end curve has to last
    // longer than these two seconds, since its end stops the phase.
    if (eplose > untilResult && std::exchange(showResult, false)) ShowResult();
    if (Sail(*shipEndCurve, before)) return;
    // The phase ends before the event goes out, so listeners find a ship at rest and no later
    // frame raises the event again.
    phase = Phase::None;
    EventManager::TriggerEvent(CommonEvent::HOME_LAND_FIGHT_ANIM, 2);
  }
}

bool HomeLandShip::Sail(const CommonAnimCurve& way, float before) const {
  const float length = way.AnimRealTime;
  // A curve without length counts as finished, which also keeps the divisions below from dividing
  // by zero.
  if (eplose > length || length <= 0) return false;
  // With a curve of 4 seconds, a frame from 1.0 to 1.1 samples it at 0.25 and 0.275, and the
  // difference is the way the ship is heading.
  const Vec3 place = way.EvaluatePosition(eplose / length), step = place - way.EvaluatePosition(before / length);
  shipTrans->SetLocalPosition(place);
  // The step is in the parent's space and has to be turned into a world direction. A step of zero
  // has no direction, so the last heading stays.
  if (Length(step) > 0) shipTrans->SetForward(shipTrans->Parent()->DirectionToWorld(step));
  return true;
}

void HomeLandShip::BeginFight() {
  const SceneHomeLand* scene = SceneHomeLand::Current();
  const auto house = HomeLandData::Instance().GetFixBuilding(msg::HomeBuildingType::WarHouse);
  warRoomTrans = scene && house ? scene->GetBuildingRoot(house->id) : nullptr;
  fightStep = 0;
  Begin(warRoomTrans ? Phase::Fight : Phase::Departure);
}

void HomeLandShip::FireInTurn() {
  constexpr float pause = 0.2f;
  const float shot = TableConfig::homeLandFireFlyTime + pause;
  // Shots are spaced by flight time plus pause. Were the flight 1 second, they would leave just
  // after 0 and 1.2, and the ship would depart after 2.4, when the second ball has landed.
  if (fightStep < 2 && eplose > static_cast<float>(fightStep) * shot) {
    ++fightStep;
    if (warRoomTrans && model->Root()) FireCannonball(*model->Root(), *warRoomTrans, true);
  }
  if (eplose > 2 * shot) Begin(Phase::Departure);
}

void HomeLandShip::FireCannonball(Node& attacker, Node& target, bool shipFire) {
  // The ball may be ready only after the ship or the house is gone, so the callback holds handles
  // and checks them instead of keeping references.
  const auto fly = [from = Handle(attacker), to = Handle(target), shipFire](Node* ball) {
    if (!ball || !from || !to) return;
    ball->SetPosition(from->Position());
    for (Node* part : ball->Children()) {
      // Cleared after the ball has been moved, or the trail could stretch from its former place to
      // the attacker.
      if (auto* trail = part->Get<Trail>()) trail->Clear();
    }
    ball->GetOrAdd<HomeLandCannonballLife>().PlayCannonball(*from, *to, shipFire);
  };
  auto& effects = CommonEffectManager::Instance();
  effects.PlayEffectImmediate(CommonEffectResId::HomeLand_Fight_Shell, effects.SceneRoot(), fly);
}

void HomeLandShip::ShowResult() {
  auto& home = HomeLandData::Instance();
  // The old figures are taken into the arguments before the lines below overwrite them, so that
  // the page can show the change.
  const HomeLandFightResultArgs args{.isAttack = isAttack,
                                     .fightSettle = isAttack ? home.fightSettle : nullptr,
                                     .defenderSettle = isAttack ? nullptr : home.defenderSettle,
                                     .oldWarValue = home.WarValue,
                                     .oldCanFightTimes = home.CanFightTimes};
  // Without a settlement for this side there is nothing to show, and the stored figures stay as
  // they are.
  if (!args.fightSettle && !args.defenderSettle) return;
  PageManager::Instance().OpenPage("HomeLandFightResult", args, PageLayer::UI_Normal);
  home.WarValue = isAttack ? args.fightSettle->wv : args.defenderSettle->wv;
  if (isAttack) home.CanFightTimes = args.fightSettle->canFightTimes;
}
