/*
 * Answers the client's requests about being in a scene: entering it, changing scene or line,
 * walking, reviving, and reporting story plots. World holds the scene, line and position, and the
 * handlers read or change that one object. A login leaves the scene, CSScenePreEnter tells where
 * the player will stand, and CSSceneInit enters. Journeys asked for by scene or by transfer point
 * pass through Travel, which checks that the scene is open, while the end of a plot moves the
 * player without that check.
 */
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/World.h"
#include "protocol/login.h"
#include "tables/TablePlot.h"
#include "tables/TableScene.h"
#include "tables/TableSceneArea.h"
#include "tables/TableSceneExtra.h"
#include "tables/TableSceneTransformPoint.h"

namespace sample::scenes {
// One shared object holds the mode, so what CSSceneChangeAttackMode stores is what the next
// CSSceneInit tells.
struct Temper {
  static constexpr Span span = ForNow;
  int mode = msg::AttackMode::PEACE;
};

// The push waits until the current request is answered, so CSSceneInit can call this before it
// returns world.Enter() and the client still gets that answer first.
static void TellAttackMode(GameServer& server) {
  const msg::ScenePro mode{.proType = msg::SceneProType::ATTACK_MODE, .intValue = server.Shared<Temper>().mode};
  server.PushAfterReply(msg::SCSceneProUpdate{.guid = PlayerOf(server).info.playerId, .pros = {mode}});
}

// Who falls asleep in a town or in the field wakes up there. From anywhere else the way begins in the harbour.
static void KeepPlace(GameServer& server, World& world) {
  server.file.Save("scene", world.sceneId);
  server.file.Save("place in the scene", world.position);
  using enum msg::SceneMapTypeEnum;
  // Judges the scene that the player was left in, so it has to follow the Save calls. A scene
  // without a table row counts as type 0.
  const int type = FieldOr(tableSceneDao.GetById(world.sceneId), &TableScene::type, 0);
  if (type == MAP_TYPE_WILD || type == MAP_TYPE_CITY) return;
  world.sceneId = World::firstScene;
  // The old position belongs to the scene just given up and would mean nothing in the first one.
  world.position.reset();
}

static void ServeEntries(GameServer& server, World& world) {
  server.AtLogin([&] {
    world.Leave();
    msg::SCSyncSceneInfo known;
    for (const auto* scene : tableSceneDao) {
      if (world.IsOpen(scene->id)) known.openSceneMapIds.push_back(scene->id);
    }
    // Each open scene counts as visited too.
    known.visitedSceneMapIds = known.openSceneMapIds;
    server.Push(known);
  });
  server.Show([&](const msg::CSScenePreEnter&) {
    return msg::SCScenePreEnter{.sceneMapId = world.sceneId, .pos = world.Self().pos};
  });
  server.Answer([&](const msg::CSSceneInit&) {
    AnnounceRunningFight(server);
    TellAttackMode(server);
    return world.Enter();
  });
  server.Show(
      [&](const msg::CSSceneEnter&) { return msg::SCSceneEnter{.sceneId = world.sceneId, .lineId = world.lineId}; });
  // Echoes the client's own time beside the server's, so that the client can match the answer to
  // its question.
  server.Show([](const msg::CSSyncTime& asked) { return msg::SCSyncTime{asked.clientTime, Now()}; });
}

// Where the player's own ways lead. Modes take them elsewhere by themselves.
static void Travel(World& world, int sceneId, int positionId = 0) {
  // Only scenes with a row in this table are checked; others let the player through. The refusal
  // comes before GoTo and before the callers' takeLine, so scene and line both stay as they were.
  const auto* scene = tableSceneExtraDao.GetById(sceneId);
  if (scene && !world.IsOpen(sceneId)) throw Refusal{fmt::format("Opens at level {}", scene->requiredPlayerLevel)};
  world.GoTo(sceneId, positionId);
}

static void ServeTransfers(GameServer& server, World& world) {
  const auto takeLine = [&](int lineId) {
    // Numbers outside 1 to World::lines, such as 0, are ignored without a refusal, and the player
    // stays on the present line.
    if (lineId >= 1 && lineId <= World::lines) world.lineId = lineId;
  };
  // takeLine is a local of this function, so the handlers, which outlive it, hold a copy.
  server.Answer([=](const msg::CSTransferLine& asked) { takeLine(asked.lineId); });
  server.Answer([=, &world](const msg::CSTransferScene& asked) {
    Travel(world, asked.sceneMapId);
    takeLine(asked.lineId);
  });
  server.Answer([=, &world](const msg::CSTransferSceneImmediately& asked) {
    Travel(world, asked.sceneMapId);
    takeLine(asked.lineId);
  });
  server.Answer([&](const msg::CSTransferPoint& asked) {
    const int id = World::DetailOf<msg::SceneTransObjectDetail>(world.ObjectOf(asked.guid)).dictId;
    const auto* point = tableSceneTransformPointDao.GetById(id);
    if (!point) throw Refusal{"This leads nowhere."};
    // Compared before Travel, because afterwards the world may already be in the target scene and
    // the answer would be lost.
    const bool stays = point->targetSceneId == world.sceneId;
    Travel(world, point->targetSceneId, point->targetPositionId);
    // Within one scene nothing is loaded anew, so the client has to be told the new place. Self()
    // is read after Travel and holds it.
    if (stays) server.PushAfterReply(msg::SCSceneObjectSelfMove{world.Self(), Now(), asked.guid});
    return msg::SCTransferPoint{.guid = asked.guid};
  });
  server.Show([](const msg::CSQueryLineInfo&) {
    msg::SCQueryLineInfo all;
    for (int id = 1; id <= World::lines; ++id) {
      // The first line is the fullest: with three lines the states are 3, 2, 1 and the people 60,
      // 30, 20.
      all.infos.push_back(msg::LineInfo{.lineId = id,
                                        .state = msg::LineStateEnum(World::lines - id + 1),
                                        .numberOfPeople = 60 / id,
                                        .lineName = fmt::format("Line {}", id)});
    }
    return all;
  });
}

static void ServePlots(GameServer& server, World& world) {
  auto& seen = server.Keep("plots told only once", std::set<int>());
  // Called at the start and again at the end of a plot; the set keeps one entry. Unknown plots and
  // repeatable ones are passed over.
  const auto remember = [&](const TablePlot* plot) {
    if (plot && plot->isOnlyOnce) seen.insert(plot->id);
  };
  server.Show([&](const msg::CSPlayerPlotHistory&) { return msg::SCPlayerPlotHistory{{seen.begin(), seen.end()}}; });
  server.Answer([=](const msg::CSPlayerPlotStart& begun) { remember(tablePlotDao.GetById(begun.plotId)); });
  server.Answer([=, &server, &world](const msg::CSPlayerPlotEnd& told) {  // which may leave the player elsewhere
    const auto* plot = tablePlotDao.GetById(told.plotId);
    remember(plot);
    const auto* end = plot ? tableSceneAreaDao.GetById(plot->playerEndPosId) : nullptr;
    if (!end) return;
    // Another scene needs the whole change of scene. In the same one a new position and a push are
    // enough.
    if (end->sceneId != world.sceneId) return world.Bring(end->sceneId, end->positionId);
    world.GoTo(end->sceneId, end->positionId);
    server.Push(msg::SCSceneObjectSelfMove{world.Self(), Now()});
  });
}

static void ServeDoings(GameServer& server, World& world) {
  server.Answer([&](const msg::CSSceneOperateMove& move) {
    // Steps that arrive before the scene is entered, or without both positions, are dropped.
    if (move.pos && move.prePos && world.IsEntered()) world.SetOut(*move.pos, *move.prePos);
  });
  server.Answer([&](const msg::CSSceneOperateMoveStop& stop) {
    if (stop.pos && world.IsEntered()) world.MoveTo(*stop.pos);
  });
  server.Answer([&](const msg::CSSceneRevive&) { world.SetOwnState(msg::SceneObjectState::STATE_STAND); });
  server.Answer([&](const msg::CSSceneChangeAttackMode& asked) {
    // Stored first, since TellAttackMode reads the shared value.
    server.Shared<Temper>().mode = asked.attackMode;
    TellAttackMode(server);
  });
}

static SampleReplies entry{[](GameServer& server) {
  World& world = WorldOf(server);
  // Runs before the handlers are set up, so they start from a scene that is already settled.
  KeepPlace(server, world);
  ServeEntries(server, world);
  ServeTransfers(server, world);
  ServePlots(server, world);
  ServeDoings(server, world);
}};
}
