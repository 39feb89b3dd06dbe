/*
 * Keeps the scene the sample player is in and whatever stands or walks there. A change of scene
 * has two halves: GoTo checks and sets the target and ends the stay, then the client's entry runs
 * Enter, which rebuilds `objects` from the tables, the strolling players, the companions and the
 * additions of modes, and returns them in one reply. After that, changes are pushed singly, and
 * each Step runs the deeds that are due and sends strollers to their next stop. A stroller knows
 * its object only by guid, so `strollers` and `objects` have to change together.
 */
#include "local_servers/state/World.h"

#include "base/Clock.h"
#include "base/Find.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "local_servers/GameServer.h"
#include "local_servers/state/Figure.h"
#include "local_servers/state/Player.h"
#include "protocol/system.h"
#include "tables/TableConfig.h"
#include "tables/TableScene.h"
#include "tables/TableSceneArea.h"
#include "tables/TableSceneExtra.h"
#include "tables/TableSceneInteractiveObj.h"
#include "tables/TableSceneMonster.h"
#include "tables/TableSceneMonsterArea.h"
#include "tables/TableSceneNpc.h"
#include "tables/TableSceneResource.h"
#include "tables/TableSceneTransformPoint.h"

namespace sample {
namespace {
// The server knows no meshes, so these keep to open ground.
struct OtherPlayersRound {
  int sceneId;
  float speed;
  std::vector<std::pair<float, float>> stops;
};
// After the last stop Step heads straight for the first, so a walk along a bent way lists its
// stops back again, as the fourth does. A round needs at least one stop, for its player stands
// there at entry.
const OtherPlayersRound otherPlayersRounds[] = {
    {1001, 2.2f, {{95, 38}, {122, 39}, {103, 38}, {78, 38}}},
    {1001, 2.0f, {{94, 47}, {106, 47}, {106, 61}, {94, 61}}},
    {1001, 2.4f, {{103, 37}, {110, 34}, {110, 19}, {110, 34}}},
    {1001, 5.0f, {{102, 46}, {106, 53}, {101, 64}, {100, 86}, {101, 64}, {106, 53}}},
    {1001, 2.6f, {{92, 42}, {108, 42}, {120, 48}, {108, 42}, {92, 42}, {80, 47}}},
    {2001, 5.0f, {{34, 33}, {55, 52}, {80, 85}, {55, 52}}},
    {14001, 6.0f, {{1010, 212}, {1030, 240}, {985, 245}}},
};

// None if the scene has no such area: GoTo then leaves the player at the scene's own beginning,
// and the placing methods skip the row.
std::optional<msg::FPoint3> CenterOf(int sceneId, int positionId) {
  const auto* area = First(tableSceneAreaDao.GetByTwoIndex(sceneId, positionId));
  if (!area) return std::nullopt;
  return msg::FPoint3{.x = static_cast<float>(area->centerX), .z = static_cast<float>(area->centerZ)};
}

bool IsOfType(int sceneId, msg::SceneMapTypeEnum type) {
  return FieldOr(tableSceneDao.GetById(sceneId), &TableScene::type, 0) == type;
}
bool IsOpenSea(int sceneId) { return IsOfType(sceneId, msg::SceneMapTypeEnum::MAP_TYPE_KRA); }
bool IsMysteriousSea(int sceneId) { return IsOfType(sceneId, msg::SceneMapTypeEnum::MAP_TYPE_MSEA); }

// Others have a title over their heads, a frame around their names, or the glow of fine equipment.
Figure FigureOf(const msg::PlayerDisplayInformation& other) {
  constexpr int finest = 26;
  // The remainder decides, so a player looks the same at every meeting: id 14 leaves 0 and has the
  // fine equipment, 15 leaves 1 and has title 1, 16 leaves 2 and has name frame 2.
  const int which = static_cast<int>(other.playerId % 7);
  if (which == 0) return {.masterId = finest};
  return which % 2 ? Figure{.titleId = which} : Figure{.nameFrameId = which};
}

// Place and speed are left to the caller. The kind and the layout of the detail both depend on the
// scene and have to fit each other, so a change to one choice below concerns the other.
msg::SceneObject PlayerObject(const msg::PlayerDisplayInformation& player, int sceneId, int shipId,
                              const Figure& figure, std::vector<int> pets = {}) {
  constexpr int explorersShip = 180151;
  const int model = IsMysteriousSea(sceneId) ? explorersShip : figure.fashionId != 0 ? 0 : +player.modelId;
  const std::string detail =
      IsOpenSea(sceneId)
          ? Codec::Write(msg::SceneKraPlayerObjectDetail{
                .name = player.nickName, .shipId = shipId, .actorInfo = msg::ActorInfo{.hp = 100}})
          : Codec::Write(msg::ScenePlayerObjectDetail{.guid = player.playerId,
                                                      .icon = fmt::format("hero_{}", player.modelId),
                                                      .level = player.level,
                                                      .redNameID = figure.redNameId,
                                                      .heroId = figure.heroId != 0 ? figure.heroId : +player.modelId,
                                                      .name = player.nickName,
                                                      .hp = 100,
                                                      .model = model,
                                                      .titleId = figure.titleId,
                                                      .mainHeroStar = figure.stars,
                                                      .fashionId = figure.fashionId,
                                                      .petIds = std::move(pets),
                                                      .maxEquipmentMasterId = figure.masterId,
                                                      .mountId = figure.mountId,
                                                      .nameFrameId = figure.nameFrameId});
  return {.type = IsOpenSea(sceneId)         ? World::KraPlayerKind
                  : IsMysteriousSea(sceneId) ? World::ShipKind
                                             : World::PlayerKind,
          .guid = player.playerId,
          .extCustom = msg::SceneObjectExtCustom{.data = detail}};
}
}

World& WorldOf(GameServer& server) { return server.Shared<World>(); }

// Both refusals come before the first change, so a refused request leaves the player where they
// were. Moving within the same scene is allowed even while locked up, and does not end the stay.
void World::GoTo(int scene, int positionId) {
  if (!tableSceneDao.GetById(scene)) throw Refusal{"There is no such place."};
  if (isLockedUp && scene != sceneId) throw Refusal{"First you have to get out of here."};
  if (std::exchange(sceneId, scene) != scene) Leave();
  position = CenterOf(scene, positionId);
  leg.reset();
}

void World::Bring(int scene, int positionId) {
  GoTo(scene, positionId);
  server->PushAfterReply(msg::SCTransferSceneImmediately{});
}

// A chosen guid that is no longer among the ships falls through to the first ship that is out, and
// then to the first of all. The result is null without ships, so callers have to check it.
msg::ShipInfo* World::Ship() const {
  const auto& ships = PlayerOf(*server).ships;
  if (const auto chosen = Find(ships, &msg::ShipInfo::guid, sailedShip)) return chosen.get();
  if (const auto out = Find(ships, &msg::ShipInfo::shipState, msg::ShipState::FIGHTING)) return out.get();
  return First(ships).get();
}

msg::SceneObject World::Self() const {
  constexpr int parrot = 1;
  const Player& player = PlayerOf(*server);
  const auto* extra = tableSceneExtraDao.GetById(sceneId);
  const auto born = extra ? msg::FPoint3{.x = float(extra->bornX), .z = float(extra->bornZ)} : msg::FPoint3();
  Figure figure = server->Shared<Figure>();
  const int shown = figure.heroId != 0 ? figure.heroId : +player.Display().modelId;
  figure.stars = FieldOr(Find(player.heroes, &msg::Hero::heroId, shown), &msg::Hero::star, 0);
  msg::SceneObject self = PlayerObject(player.Display(), sceneId, Ship() ? +Ship()->shipId : 0, figure, {parrot});
  self.pos = position.value_or(born);
  self.dir = msg::FPoint3{.z = IsMysteriousSea(sceneId) ? 1.f : -1.f};
  if (IsMysteriousSea(sceneId)) self.speed = 9;
  if (ownState) self.extCustom->stateData = *ownState;
  return self;
}

msg::SceneObject World::Captain(const msg::PlayerDisplayInformation& player, const msg::FPoint3& where,
                                bool isWanted) const {
  Figure figure = FigureOf(player);
  figure.redNameId = isWanted;
  msg::SceneObject captain = PlayerObject(player, sceneId, 0, figure);
  captain.pos = where;
  return captain;
}

// The kind stands in front of the number, so numbers need to differ only among monsters: 7 becomes
// 2000000000007. Place counts the same way, so a number that PlaceMonsters has used replaces that
// monster once it is added.
msg::SceneObject World::Monster(const msg::SceneMonsterObjectDetail& detail, int64_t number,
                                const msg::FPoint3& where) const {
  return {.type = MonsterKind,
          .guid = MonsterKind * int64_t{1'000'000'000'000} + number,
          .pos = where,
          .dir = msg::FPoint3{.z = -1},  // towards whoever arrives
          .extCustom = msg::SceneObjectExtCustom{.data = Codec::Write(detail)}};
}

// Replaces whatever had this guid. A stroller of that guid loses its round, or Step would walk the
// new object along it. While Enter runs nothing is pushed, since its reply lists the object
// anyway.
msg::SceneObject& World::Add(msg::SceneObject object) {
  std::erase_if(strollers, [&](const Stroller& stroller) { return stroller.guid == object.guid; });
  if (isEntered) server->Push(msg::SCSceneObjectAppear{.time = Now(), .infos = {object}});
  return objects[object.guid] = std::move(object);
}

// Unlike Add it tells the client nothing, so it suits only the time before Enter collects its
// reply.
msg::SceneObject& World::Place(Kind kind, int64_t number, const msg::FPoint3& where, std::string detail) {
  const int64_t guid = kind * 1'000'000'000'000 + number;
  return objects[guid] = {.type = kind,
                          .guid = guid,
                          .pos = where,
                          .extCustom = msg::SceneObjectExtCustom{.data = std::move(detail)}};
}

template <class Table, class DetailFor>
void World::PlaceRows(Kind kind, const Table& table, DetailFor detailFor) {
  for (const auto* row : table.GetByOneIndex(sceneId)) {
    if (const auto where = CenterOf(sceneId, row->positionId))
      Place(kind, row->id, *where, Codec::Write(detailFor(*row)));
  }
}

void World::PlaceMonsters() {
  constexpr int inOneArea = 4, stopsOfOne = 5;
  for (const auto* area : tableSceneMonsterAreaDao.GetByOneIndex(sceneId)) {
    const auto center = CenterOf(sceneId, area->positionId);
    // The text up to the first comma names the monster's row: "12,50" gives 12, and a text without
    // a comma is taken whole. What cannot be parsed counts as 0.
    const auto* row = tableSceneMonsterDao.GetById(text::ParseOr(area->ratio.substr(0, area->ratio.find(',')), 0));
    if (!center || !row) continue;
    // The stops fall into a square, and 0.7 keeps even its corners within the patrol range: 0.7
    // times the root of 2 is 0.99. With a range of 10, each coordinate is at most 7 off.
    std::uniform_real_distribution<float> aside(-0.7 * row->patrolRange, 0.7 * row->patrolRange);
    for (int i = 0; i < inOneArea; ++i) {
      std::vector<msg::FPoint3> round(stopsOfOne);
      for (auto& stop : round) stop = {.x = center->x + aside(chance), .z = center->z + aside(chance)};
      const auto detail = Codec::Write(msg::SceneMonsterObjectDetail{.dictId = row->monsterId, .hp = 100});
      // Every area has four numbers to itself: area 10 takes 40 to 43 and area 11 begins at 44.
      auto& monster = Place(MonsterKind, int64_t{area->id} * inOneArea + i, round[0], detail);
      monster.speed = 1.5f;
      strollers.push_back({monster.guid, std::move(round)});
    }
  }
}

void World::PlaceOthers() {
  constexpr int theirShip = 130002;
  int which = lineId * 5;
  for (const auto& [scene, speed, stops] : otherPlayersRounds) {
    if (scene != sceneId) continue;
    const auto player = Other(which++);
    msg::SceneObject other = PlayerObject(player, sceneId, theirShip, FigureOf(player));
    Stroller& stroller = strollers.emplace_back(Stroller{other.guid, {}});
    for (const auto& [x, z] : stops) stroller.round.push_back({.x = x, .z = z});
    other.pos = stroller.round[0];
    other.speed = speed;
    objects[stroller.guid] = std::move(other);
  }
}

msg::SceneObject& World::PlaceBesideSelf(const msg::PlayerDisplayInformation& other) {
  constexpr int theirShip = 130002;
  const float aside = IsMysteriousSea(sceneId) ? 9 : 1.5f;
  std::erase_if(strollers, [&](const Stroller& stroller) { return stroller.guid == other.playerId; });
  msg::SceneObject object = PlayerObject(other, sceneId, theirShip, FigureOf(other));
  object.pos = *Self().pos;
  // Companions stand by turns on either side, by their rank among the guids: with the player at x
  // 20, rank 0 stands at 21.5 and rank 1 at 18.5. TakeAlong therefore records a companion before
  // placing them.
  const auto place = std::distance(companions.begin(), companions.find(other.playerId));
  object.pos->x = object.pos->x + aside * (place % 2 ? -1 : 1);
  return objects[other.playerId] = std::move(object);
}

void World::TakeAlong(const msg::PlayerDisplayInformation& other) {
  companions[other.playerId] = other;
  if (!isEntered) return;
  const bool wasHere = objects.contains(other.playerId);
  const msg::SceneObject& object = PlaceBesideSelf(other);
  if (!wasHere) server->Push(msg::SCSceneObjectAppear{.time = Now(), .infos = {object}});
}

bool World::IsOpen(int scene) const {
  const auto* row = tableSceneExtraDao.GetById(scene);
  return row && row->requiredPlayerLevel <= PlayerOf(*server).info.level;
}

msg::SCSceneInit World::Enter() {
  // Keeps Add silent while the modes add their things below; otherwise the client would get them
  // twice.
  isEntered = false;
  leg.reset();  // the player stands where it began
  strollers.clear();
  ofScene.clear();
  objects.clear();
  fights.clear();
  follower = 0;
  PlaceRows(NpcKind, tableSceneNpcDao, [](auto& row) { return msg::SceneNpcObjectDetail{row.id}; });
  PlaceRows(TransferKind, tableSceneTransformPointDao, [](auto& row) { return msg::SceneTransObjectDetail{row.id}; });
  PlaceRows(InteractiveKind, tableSceneInteractiveObjDao,
            [](auto& row) { return msg::SceneInteractiveObjectDetail{.dictId = row.id}; });
  PlaceRows(ResourceKind, tableSceneResourceDao, [](auto& row) {
    return msg::SceneResourceObjectDetail{
        .dictId = row.detailId, .taskCollection = row.taskCollection != 0, .resourceId = row.id};
  });
  PlaceMonsters();
  PlaceOthers();
  // This comes after the others, so that a companion who also strolls here gives up the round and
  // stands beside the player.
  for (const auto& [guid, other] : companions) PlaceBesideSelf(other);
  for (const auto& add : atEntry) add();
  isEntered = true;
  isHidden = false;
  // Self is read only after the modes have had their turn, so a position or state they set is part
  // of the reply.
  msg::SCSceneInit all{.selfInfo = Self(), .time = Now()};
  for (const auto& [guid, object] : objects) all.infos.push_back(object);
  for (const std::string& words : std::exchange(tidings, {})) {
    constexpr int asTip = 1;
    Later(3, [this, words] { server->Push(msg::ErrorMessage{.msg = words, .type = asTip}); });
  }
  return all;
}

void World::Later(double seconds, std::function<void()> deed) {
  ofScene.emplace(TheClock().Real() + seconds, std::move(deed));
}
void World::LaterAnywhere(double seconds, std::function<void()> deed) {
  ofAnywhere.emplace(TheClock().Real() + seconds, std::move(deed));
}

// A deed is taken out before it runs, because it may queue others or enter a scene, which clears
// the queue it came from. One queued without delay still runs in this loop, so a deed that keeps
// queueing itself that way would never let it end.
void World::DoWhatIsDue(Deeds& deeds) {
  while (!deeds.empty() && deeds.begin()->first <= TheClock().Real()) {
    deeds.extract(deeds.begin()).mapped()();
    server->FollowUp();
  }
}

void World::Step() {
  // Between scenes nothing is done: even the deeds for anywhere wait until the player has entered.
  if (!isEntered) return;
  DoWhatIsDue(ofScene);
  DoWhatIsDue(ofAnywhere);
  if (isHidden) return;
  std::uniform_real_distribution<double> rest(0.5, 3);
  msg::SCSceneObjectMove moves{.time = Now()};
  for (auto& [guid, round, next, goesOnAt] : strollers) {
    if (TheClock().Real() < goesOnAt) continue;
    // This throws for a guid without an object, which is why Remove drops the stroller as well.
    msg::SceneObject& object = objects.at(guid);
    const msg::FPoint3 from = *object.pos, to = round[next = (next + 1) % round.size()];
    // The object counts as arrived at once, while the client still shows the walk, so the next
    // start waits for the way and a rest: 10 units at speed 2 take 5 seconds, and it goes on after
    // 5.5 to 8.
    goesOnAt = TheClock().Real() + std::hypot(to.x - from.x, to.z - from.z) / object.speed + rest(chance);
    object.pos = to;
    moves.infos.push_back(
        msg::SceneObjectMove{.type = object.type, .guid = guid, .posSrc = from, .posDst = to, .speed = object.speed});
  }
  if (!moves.infos.empty()) server->Push(moves);
}

msg::SceneObject& World::ObjectOf(int64_t guid) {
  const auto found = objects.find(guid);
  if (found == objects.end()) throw Refusal{"That is no longer there."};
  return found->second;
}

void World::Remove(int64_t guid) {
  objects.erase(guid);
  std::erase_if(strollers, [&](const Stroller& stroller) { return stroller.guid == guid; });
  server->Push(msg::SCSceneObjectDisappear{.time = Now(), .guids = {guid}});
}

// The state is pushed but not kept in `objects`, so the reply of a later Enter does not repeat it.
void World::SetState(int64_t guid, msg::SceneObjectState state, std::string data) {
  server->Push(msg::SCSceneObjectState{{msg::SceneObjectStateData{guid, state, std::move(data)}}});
}
void World::SetOwnState(msg::SceneObjectState state, std::string data) {
  SetState(PlayerOf(*server).info.playerId, state, std::move(data));
}

void World::SetOut(const msg::FPoint3& place, const msg::FPoint3& nextCorner) {
  MoveTo(place);
  leg = {nextCorner, TheClock().Real()};
}

// Shares out the leg by the time passed: 5 of 20 units make a quarter, so on the way from x 10 to
// 30 the player is at 15. When the time is up they stay at the goal. A leg of no length also takes
// the 1, so nothing is divided by 0.
std::optional<msg::FPoint3> World::PlaceByNow() const {
  if (!position || !leg) return position;
  const float x = leg->goal.x - position->x, z = leg->goal.z - position->z, way = std::hypot(x, z);
  const float passed = static_cast<float>(TheClock().Real() - leg->began) * TableConfig::scenePlayerSpeedNormal;
  const float part = passed < way ? passed / way : 1;
  return msg::FPoint3{.x = position->x + part * x, .y = position->y, .z = position->z + part * z};
}

void World::MoveTo(const msg::FPoint3& place) {
  position = place;
  leg.reset();
  const auto companion = objects.find(follower);
  if (companion == objects.end()) return;
  constexpr float pace = 5, distance = 1.2f;
  msg::SceneObject& object = companion->second;
  // The follower ends up a little off on both axes, not on the player: for x 50 and z 40 at 48.8
  // and 38.8.
  const msg::FPoint3 from = *object.pos, to{.x = place.x - distance, .y = place.y, .z = place.z - distance};
  object.pos = to;
  server->Push(msg::SCSceneObjectMove{
      .time = Now(),
      .infos = {msg::SceneObjectMove{
          .type = object.type, .guid = object.guid, .posSrc = from, .posDst = to, .speed = pace}}});
}
}
