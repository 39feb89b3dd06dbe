#include "base/Find.h"
#include "local_servers/state/Home.h"
#include "local_servers/state/Rows.h"
#include "local_servers/state/World.h"
#include "queries/TableHomeLandBlo.h"
#include "queries/TableItemBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableScene.h"

// The way in and out of home lands, what becomes of their plots, and their decorations.
namespace sample::home_land {
constexpr int island = 16001;

// The map that belongs to a home's scene decoration.
static int SceneOf(const msg::SCEnterHomeLand& home) {
  for (const auto& placed : home.gridDressInfos) {
    const auto* row = TableHomeLandBlo::GetDressInfo(placed->dressId);
    if (row && row->dressType == msg::HomeLandDressType::Scene) return text::ParseOr(row->param, island);
  }
  return island;
}

static void ServeVisits(GameServer& server, Home& home) {
  World& world = WorldOf(server);
  const auto isOwn = [&](int64_t id) { return id == PlayerOf(server).info.playerId; };
  server.Answer([=](const msg::CSPreEnterHomeLand& asked) {
    enum { NoHome = 1, MayEnter };
    const bool hasHome = isOwn(asked.playerId) || WhichOther(asked.playerId) >= 0;
    return msg::SCPreEnterHomeLand{hasHome ? MayEnter : NoHome, asked.playerId};
  });
  server.Answer([&, isOwn](const msg::CSEnterHomeLand& asked) {
    home.PassTime();
    home.own.playerInfo = PlayerOf(server).Display();
    const auto told = isOwn(asked.playerId) ? home.own : home.Of(Other(WhichOther(asked.playerId)));
    world.GoTo(SceneOf(told));
    return told;
  });
  server.Answer([&](const msg::CSQuitHomeLand&) { world.Bring(World::firstScene); });
  world.atEntry.push_back([&] {
    const auto* scene = tableSceneDao.GetById(world.sceneId);
    if (!scene || scene->type != msg::SceneMapTypeEnum::MAP_TYPE_HOMELAND) return;
    world.objects.clear();  // strangers stay away, and the client places the servants
    home.FinishWhatIsDue();
    home.LiveOn();
  });
}

static void NeedTownHall(const Home& home, int level) {
  if (level > home.LevelOf(msg::HomeBuildingType::HomeLobby)) throw Refusal{"The town hall is too small."};
}

// Opens a plot, builds on an open one, or makes what stands there grow.
static msg::HomeBuildingGridArea Begin(Player& me, Home& home, int gridId, int buildType) {
  auto& plot = home.PlotOf(gridId);
  if (plot.unlockTime > 0) throw Refusal{"They are at work there already."};
  if (plot.gridAreaState == 0) {
    const auto& row = Needed(TableHomeLandBlo::GetHomeGrid(gridId));
    NeedTownHall(home, row.unLockLevel);
    me.Take(CommonMethod::ParseItemBase(row.openGridAreaCost));
    home.Begin(plot, row.openGridAreaTime);
    return plot;
  }
  const int type = plot.buildingType > 0 ? int{plot.buildingType} : buildType;
  const auto* next = TableHomeLandBlo::GetHomeBuildingByLevel(type, plot.buildingLevel + 1);
  if (!next) throw Refusal{"It cannot grow any further."};
  NeedTownHall(home, next->unLockLevel);
  me.Take(CommonMethod::ParseItemBase(next->upgradeCost));
  plot.buildingType = type;
  home.Begin(plot, next->upgradeTime);
  return plot;
}

static void ServePlots(GameServer& server, Player& me, Home& home) {
  server.Answer([&](const msg::CSUpgradeHomeLandGridArea& asked) {
    return msg::SCUpgradeHomeLandGridArea{Begin(me, home, asked.id, asked.buildType)};
  });
  server.Answer([&](const msg::CSUnlockHomeLandGridArea& asked) {
    return msg::SCUnlockHomeLandGridArea{Begin(me, home, asked.id, asked.buildType)};
  });
  server.Answer([&](const msg::CSRemoveHomeLandGridArea& asked) {
    auto& plot = home.PlotOf(asked.id);
    const auto* row = TableHomeLandBlo::GetHomeBuildingByLevel(plot.buildingType, plot.buildingLevel);
    const auto* type = TableHomeLandBlo::GetHomeBuildingDetail(plot.buildingType);
    if (!row || !type || type->isFixed == 1) throw Refusal{"It has to stay."};
    for (const auto& hero : home.own.heroInfos) {
      if (hero->gridId == plot.id) hero->gridId = 0;
    }
    std::erase_if(home.own.produceInfos, [&](const auto& state) { return state->id == plot.id; });
    home.own.prosperity -= row->prosperity;
    plot.buildingType = plot.buildingLevel = 0;
    return msg::SCRemoveHomeLandGridArea{plot, me.Give(CommonMethod::ParseItemBase(row->removeReturn)),
                                         home.own.prosperity};
  });
}

static void ServeBuilders(GameServer& server, Player& me, Home& home) {
  server.Answer([&](const msg::CSCancelUpgradeHomeLandGridArea& asked) {
    auto& plot = home.PlotOf(asked.id);
    if (plot.unlockTime <= 0) throw Refusal{"Nobody is at work there."};
    plot.unlockTime = 0;
    if (plot.buildingLevel == 0) plot.buildingType = 0;
    return msg::SCCancelUpgradeHomeLandGridArea{plot, me.Give(Money(msg::ItemBaseType::HOMELAND_CREAM, 50))};
  });
  server.Answer([&](const msg::CSSpeedUpgradeHomeLandGridArea& asked) {
    auto& plot = home.PlotOf(asked.id);
    if (plot.unlockTime <= 0) throw Refusal{"Nobody is at work there."};
    me.Take(asked.items);
    int64_t saved = 0;
    for (const auto& item : asked.items) {  // which say how many seconds they are good for
      const auto* row = TableItemBlo::GetTableItem(item->id);
      saved += int64_t{1000} * item->num * (row ? text::ParseOr(row->extendParams, 600) : 0);
    }
    plot.unlockTime = std::max(plot.unlockTime - saved, Now() + 1);
    WorldOf(server).Later(0.1, [&] { home.FinishWhatIsDue(); });
    return msg::SCSpeedUpgradeHomeLandGridArea{plot};
  });
}

static void ServeDresses(GameServer& server, Player& me, Home& home) {
  server.Answer([&](const msg::CSUnlockHomeLandDress& asked) {
    const auto* row = TableHomeLandBlo::GetDressInfo(asked.dressId);
    if (!row || Find(home.own.dressInfos, &msg::HomeLandDressInfo::dressId, asked.dressId)) {
      throw Refusal{"There is nothing to buy."};
    }
    const auto price = CommonMethod::ParseItemBase(text::Replace(row->unlockCost, "&", ";"));
    const auto chosen = Find(price, &msg::ItemBase::type, asked.itemType);
    me.Take(chosen ? Things{chosen} : price);
    home.own.dressInfos.push_back(msg::HomeLandDressInfo{asked.dressId});
    msg::SCUnlockHomeLandDress reply{msg::HomeLandDressInfo{asked.dressId}, home.own.prosperity += row->prosperity};
    for (const auto* npc : TableHomeLandBlo::GetHomeDressNpcByDressId(asked.dressId)) {
      reply.dressNpcInfos.push_back(msg::HomeLandNpcInfo{npc->npcId, Now() + int64_t{1000} * npc->firstRewardTime});
    }
    return reply;
  });
  server.Answer([&](const msg::CSChangeHomeLandDress& asked) {
    const auto plot = Find(home.own.gridDressInfos, &msg::HomeLandGridDressInfo::dressGridId, asked.dressGridId);
    const auto* row = TableHomeLandBlo::GetDressInfo(asked.dressId);
    const bool isOwned = bool(Find(home.own.dressInfos, &msg::HomeLandDressInfo::dressId, asked.dressId));
    if (!plot || !row || row->dressGridId != asked.dressGridId || !isOwned) throw Refusal{"It does not fit there."};
    plot->dressId = asked.dressId;
    if (row->dressType == msg::HomeLandDressType::Scene) server.PushAfterReply(msg::SCPushChangeScene{});
    return msg::SCChangeHomeLandDress{plot};
  });
  server.Answer([&](const msg::CSGetHomeLandNpcReward& asked) {
    const auto* row = tableHomeLandDressNpcDao.GetById(asked.npcId);
    const auto known = Find(home.own.npcInfos, &msg::HomeLandNpcInfo::npcId, asked.npcId);
    if (!row || !known || known->nextRewardTime > Now()) throw Refusal{"They have nothing for you yet."};
    known->nextRewardTime = Now() + int64_t{1000} * row->nextRewardTime;
    return msg::SCGetHomeLandNpcReward{known, me.Give(CommonMethod::ParseItemBase(row->reward))};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& home = server.Shared<Home>();
  for (const auto& plot : home.own.gridAreas) plot->unlockTime = server.PutRight(plot->unlockTime);
  for (const auto& work : home.own.produceInfos) work->endTime = server.PutRight(work->endTime);
  for (const auto& npc : home.own.npcInfos) npc->nextRewardTime = server.PutRight(npc->nextRewardTime);
  ServeVisits(server, home);
  ServePlots(server, me, home);
  ServeBuilders(server, me, home);
  ServeDresses(server, me, home);
}};
}
