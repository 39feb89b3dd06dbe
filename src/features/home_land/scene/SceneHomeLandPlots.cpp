/*
 * Hears news of plots, production and decorations and plays out what follows. Plain answers go
 * into HomeLandData at once, often with an event or a tip for the pages. Upgrades, removals,
 * completions and new decorations run as routines that first play an effect or a plot and then
 * refresh the data, so that the change appears at the right moment. Plots pushed by the server are
 * compared with the known ones to tell an opening from a first build and a level up. After each
 * wait the routines look entities up again by id, as these may have gone meanwhile.
 */
#include "base/Find.h"
#include "data/items/ItemLooks.h"
#include "data/player/PlayerData.h"
#include "features/guide/GuideManagerBase.h"
#include "features/guide/QxGuideFlagManager.h"
#include "features/home_land/decorations/HomeDressEntity.h"
#include "features/home_land/decorations/HomeDressNpcManager.h"
#include "features/home_land/Events.h"
#include "features/home_land/scene/HomeBuildingEntity.h"
#include "features/home_land/scene/HomeLandCameraController.h"
#include "features/home_land/scene/SceneHomeLand.h"
#include "features/rewards/ShowReceived.h"
#include "features/tasks/TaskLogic.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/common.h"
#include "queries/TableHomeLandBlo.h"
#include "render/cameras/CameraTools.h"
#include "scene/objects/GameNpcManager.h"
#include "story/PlotManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/pages/PageManager.h"

using namespace CommonEvent;
using namespace UIEffectResId;

namespace {
void TellHouse(int gridId) { EventManager::TriggerEvent(HOME_LAND_HOUSE_UPDATE, gridId); }

void RememberForGuides(const char* flag) {
  auto& flags = QxGuideFlagManager::Instance();
  // Written only while guides run and only if not yet set, so repeated events don't store the flag
  // again.
  if (GuideManagerBase::Running() && !flags.GetFlagValue(flag)) flags.SetFlagValue(flag, true, true);
}

void PlayAt(int effect, Node* place) {
  if (place) UIEffectManager::PlayEffectImmediate(effect, place);
}
void EndAt(int effect, const Node* place) {
  if (place) UIEffectManager::ClearUIEffectByResId(effect, place);
}

// Until it has ended, or at once where there is none.
Routine PlayPlot(int plotId) {
  if (plotId < 1) co_return;
  // The flag is shared because the plot manager may keep the callbacks longer than this routine
  // lives. Ending and cancelling both set it, or a cancelled plot would leave the routine waiting
  // forever.
  const auto isOver = std::make_shared<bool>();
  const auto end = [isOver] { *isOver = true; };
  if (!PlotManager::Instance().PlayPlotSequences({.plotSeqId = plotId, .onEndAction = end, .onCancelledAction = end}))
    co_return;
  co_await Until([&] { return *isOver; });
}
}

void SceneHomeLand::HearPlots() {
  On([this](const msg::SCUpgradeHomeLandGridArea& told) {
    const auto& plot = told.gridArea;
    if (!plot) return;
    // State 0 means that the plot itself is being opened; in other states something is being built
    // on it.
    if (plot->gridAreaState != 0) {
      // Only the type is written ahead, for those who hear the event below. The rest of the plot
      // waits until ShowUpgrade has played its part.
      if (const auto known = home.GetGridInfo(plot->id)) known->buildingType = plot->buildingType;
      EventManager::TriggerEvent(HOME_LAND_BEGIN_BUILD);
      Run(ShowUpgrade(plot));
    } else {
      EventManager::TriggerEvent(HOME_LAND_BEGIN_OPEN_GRID, plot);
      home.Refresh(plot);
      Run(ShowOpening(plot->id));
    }
  });
  On([this](const msg::SCUnlockHomeLandGridArea& told) { home.Refresh(told.gridArea); });
  On([this](const msg::SCCancelUpgradeHomeLandGridArea& told) {
    if (!told.gridArea) return;
    home.Refresh(told.gridArea);
    TellHouse(told.gridArea->id);
    ShowReceived(told.returnItems);
  });
  On([this](const msg::SCSpeedUpgradeHomeLandGridArea& told) {
    if (!told.gridArea) return;
    home.Refresh(std::vector{told.gridArea});
    RefreshUI(told.gridArea->id);
    TellHouse(told.gridArea->id);
  });
  On([this](const msg::SCRemoveHomeLandGridArea& told) {
    if (!told.gridArea) return;
    home.SetProsperity(told.prosperity);
    EventManager::TriggerEvent(HOME_LAND_TRIGGER_MASK, true);
    Run(ShowRemoval(told.gridArea, told.returnItems));
  });
  On(&SceneHomeLand::OnPlotsPushed);
  On(HOME_BUILD_END_ANIMATION, &SceneHomeLand::PlayBuildCompletePlot);
}

// The plot is taken by value, as in the other routines: they run on after the handler has
// returned, when a reference to its message would no longer hold.
Routine SceneHomeLand::ShowUpgrade(HomeLand::Plot plot) {
  const int plotId = TableHomeLandBlo::GetBuildingPlotId(plot->id, SceneID);
  if (plotId > 0) UIEffectManager::PlayEffectImmediate(EffectId_HomeLand_BeginBuild);
  co_await PlayPlot(plotId);
  home.RefreshOwn(plot);
  TellHouse(plot->id);
}

static constexpr Seconds untilSmokeClears{1.8f};

Routine SceneHomeLand::ShowOpening(int gridId) {
  PlayAt(EffectId_HomeLand_Smoke, GetBuildingRoot(gridId));
  co_await untilSmokeClears;
  // The root is asked for anew after the wait. If the building has gone in the meantime, EndAt
  // does nothing.
  EndAt(EffectId_HomeLand_Smoke, GetBuildingRoot(gridId));
}

Routine SceneHomeLand::ShowRemoval(HomeLand::Plot plot, std::vector<msg::Ref<msg::ItemBase>> returned) {
  // The smoke of an opening serves here too, so the old building stays in the data for 1.8 seconds
  // and goes once that time is over.
  co_await ShowOpening(plot->id);
  home.RefreshOwn(plot);
  EventManager::TriggerEvent(HOME_LAND_REMOVE_BUILDING);
  TaskLogic::ShowTaskRewardList(returned);
}

void SceneHomeLand::OnPlotsPushed(const msg::SCPushHomeLandGridArea& told) {
  const bool isOwn = told.playerId == Me().playerId;
  HomeLand* other = home.otherHomeData.get();
  if (isOwn) {
    home.SetProsperity(told.prosperity);
  } else if (other && other->OwnerId() == told.playerId) {
    other->Prosperity = told.prosperity;
  }
  const HomeLand* shown = &home.Viewed();
  // For the own home the viewed one must be the player's; for another's it is enough that the
  // loaded home has the same owner. Pushes about other players' homes change nothing.
  const bool isShown = isOwn ? shown == &home : other && other->OwnerId() == told.playerId;
  for (const auto& plot : told.gridAreas) {
    if (!isShown) {  // what becomes of the own home while another is on show is seen on the way back
      // Written straight into the map, without a refresh, since the entities on the scene now show
      // another home.
      if (isOwn) home.gridInfo[plot->id] = plot;
      continue;
    }
    // The known plot is read before the refresh after the loop stores the new one, or there would
    // be no change left to see.
    const auto before = home.GetGridInfo(plot->id);
    if (isOwn && before) OnOwnPlotChanged(before, plot);
    if (!isOwn) home.Refresh(plot);
    TellHouse(plot->id);
  }
  if (isShown) home.Refresh(told.gridAreas);
}

void SceneHomeLand::OnOwnPlotChanged(const HomeLand::Plot& before, const HomeLand::Plot& now) {
  const auto* type = TableHomeLandBlo::GetHomeBuildingDetail(now->buildingType);
  // A plot going from state 0 to 1 has been opened, level 0 to 1 is a first build, and 1 to 2 a
  // level up. One push gives only the first case that fits, and a plot that fits none gets no
  // show.
  if (before->gridAreaState == 0 && now->gridAreaState == 1) {
    home.Refresh(now);
    RememberForGuides("homeLandOpenEnd");
    UIEffectManager::PlayEffectImmediate(EffectId_HomeLand_OpenComplete);
  } else if (before->buildingLevel < 1 && now->buildingLevel > 0) {
    // Buildings of a fixed type get no show for their first level; a type without a row is treated
    // as not fixed.
    if (!type || type->isFixed != 1) ShowOrRefresh(now);
  } else if (before->buildingLevel > 0 && now->buildingLevel > before->buildingLevel) {
    OnLevelUp(now);
  }
}

void SceneHomeLand::OnLevelUp(const HomeLand::Plot& plot) {
  if (plot->buildingType == msg::HomeBuildingType::HomeLobby) {
    home.Refresh(std::vector{plot});  // the others ask for its level
    for (const auto* row : tableHomeGridAreaDao) {
      // A lobby that reaches level 4 refreshes the plots whose unLockLevel is 4, since that is the
      // level at which their look changes.
      if (row->unLockLevel == plot->buildingLevel) RefreshBuilding(row->id);
    }
    SetLobbyAirBox();
  }
  ShowOrRefresh(plot);
}

// A page that is open lets the player see it, and tells when it is done.
void SceneHomeLand::ShowOrRefresh(const HomeLand::Plot& plot) {
  const auto& pages = PageManager::Instance();
  const bool isShown = pages.IsOpen("UIHomeLandMainPage") || pages.IsOpen("HomeLandHousePage");
  if (isShown) {
    // The data isn't refreshed on this way. HOME_BUILD_END_ANIMATION leads on to
    // PlayBuildCompletePlot, whose routine does it.
    EventManager::TriggerEvent(HOME_LAND_BUILD_COMPLETE_ANIM, plot);
  } else {
    home.Refresh(plot);
  }
}

void SceneHomeLand::PlayBuildCompletePlot(const HomeLand::Plot& plot) {
  // The player may have turned to another home by the time this is told, and the effects must not
  // play there.
  if (home.Camp == HomelandCamp::MySelf && plot) Run(ShowCompletion(plot));
}

Routine SceneHomeLand::ShowCompletion(HomeLand::Plot plot) {
  const bool isLobby = plot->buildingType == msg::HomeBuildingType::HomeLobby;
  const int smoke = isLobby ? EffectId_HomeLand_Smoke2 : EffectId_HomeLand_Smoke;
  PlayAt(smoke, GetBuildingRoot(plot->id));
  co_await Seconds{0.2f};
  // The old model goes at 0.2 seconds, under the smoke. The new data comes at 1.1 and the smoke
  // ends at 1.7, so the swap itself stays hidden.
  if (auto* building = BuildingOf(plot->id)) building->UnLoadModel();
  co_await Seconds{0.9f};
  home.RefreshOwn(plot);
  // Held until the routine ends, so the npcs stay out of sight during the closing plot too.
  const Hold unseen = GameNpcManager::Instance().Hide();
  co_await Seconds{0.6f};
  EndAt(smoke, GetBuildingRoot(plot->id));
  TellHouse(plot->id);
  co_await PlayPlot(TableHomeLandBlo::GetBuildEndPlotId(plot->id, SceneID));
  // Level 1 is a building just finished; from 2 on it is an upgrade.
  UIEffectManager::PlayEffectImmediate(plot->buildingLevel < 2 ? EffectId_HomeLand_BuildComplete
                                                               : EffectId_HomeLand_UpComplete);
  RememberForGuides("homeLandBuildEnd");
}

void SceneHomeLand::HearWork() {
  On([this](const msg::SCFriendSpeedWork& told) {
    home.RefreshProduceState(told.state);
    // The tip names the first item only, and has an empty name if the help brought none.
    const auto* first = told.items.empty() ? nullptr : told.items[0].get();
    Tip(T("helpSuccess", first ? CommonMethod::GetCommonName(first->id, first->type) : ""));
  });
  On([this](const msg::SCFinishProduce& told) {
    home.RefreshProduceState(told.state);
    // While the production page is open the state is refreshed without a tip or a list of items on
    // top of it.
    if (home.InHomeLandProductionPage) return;
    if (told.items.empty()) {
      Tip(T("homeProdeceAddProgress", told.process));
    } else {
      ShowReceived(told.items);
    }
  });
  On([this](const msg::SCHomeLandUpdateHeroInfo& told) {
    home.RefreshHeroInfo(told.heroInfos);
    home.RefreshRentHeroInfo(told.rentHeroInfos);
  });
  On([this](const msg::SCGetHomeLandNewUserTaskList& told) { home.SetNewUserTaskInfo(told.taskInfo); });
}

void SceneHomeLand::HearDresses() {
  On(HOME_LAND_CHANGE_DRESS, [this](int dressGridId) {
    if (auto* dress = DressOf(dressGridId)) dress->Refresh();
  });
  On(HOME_CHNAGE_DRESS_MODEL, [this](int dressGridId, int dressId) {
    if (auto* dress = DressOf(dressGridId)) dress->SetTempDress(dressId, true);
  });
  On(HOME_LAND_CAM_BEGIN_MOVE, [this](int dressGridId, int dressId) {
    auto& camera = home.homeLandCameraController();
    // A request during a move is dropped, not queued, and then the default model isn't touched
    // either.
    if (camera.isAutoMoving) return;
    camera.MoveToDressGrid(dressGridId, dressId);
    EventManager::TriggerEvent(HOME_LAND_DRESS_SHOW_DEFAULT_MODEL, false);
  });
  On([this](const msg::SCUnlockHomeLandDress& told) {
    if (!told.dressInfo) return;
    const int dressId = told.dressInfo->dressId;
    // The decoration and its npcs are stored before the npc is refreshed and the purchase is
    // announced, so that both find them in the data.
    home.AddDress(told.dressInfo);
    home.SetProsperity(told.prosperity);
    for (const auto& npc : told.dressNpcInfos) home.RefreshNPCInfos(npc);
    dressNpcs->RefreshDressNpc(dressId);
    EventManager::TriggerEvent(HOME_BUY_DRESS_SUCCESSFUL, dressId);
    if (const auto* row = TableHomeLandBlo::GetDressInfo(dressId)) Run(ShowNewDress(dressId, row->dressGridId));
  });
  On([this](const msg::SCChangeHomeLandDress& told) { home.RefreshGridDress(told.gridInfo); });
  On([this](const msg::SCPushChangeScene&) {
    // This matters only to a player looking at their own home, which is then entered again with
    // the normal pages closed.
    if (home.Camp != HomelandCamp::MySelf) return;
    PageManager::Instance().CloseNormalUIs();
    home.OnEnterHomeLand(Me().playerId);
  });
  On([this](const msg::SCGetHomeLandNpcReward& told) {
    home.RefreshNPCInfos(told.info);
    ClosePage("HomeDressNpcRewardPage");
    ShowReceived(told.items);
  });
}

Routine SceneHomeLand::ShowNewDress(int dressId, int dressGridId) {
  if (auto* dress = DressOf(dressGridId)) {
    dress->HideDress(dressId);
    dress->PlayDressEffect(dressId);
  }
  co_await Seconds{1.45f};
  // The new decoration is hidden while its effect plays and enters the data after 1.45 seconds.
  // Without an entity on that plot the data still changes, after the same wait.
  home.OnChangeDress(dressId, dressGridId);
}
