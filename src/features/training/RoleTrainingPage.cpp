/*
 * Runs the training page: it puts the formation on the deck, lists heroes, opens the panel of the
 * chosen one and applies the server's answers. InitFormation fills the shared OnFormationHeros,
 * which the deck, the first tab and the red points then use. A clicked cell goes through
 * ChooseHero to OnOpenTrainSchedule. An accepted answer changes the hero's training data first,
 * then the panel, and the red points after that, since they are worked out from the changed data.
 */
#include "features/training/RoleTrainingPage.h"

#include "base/Log.h"
#include "common/PageShortcuts.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "data/red_points/RedPointTips.h"
#include "data/settings/GameUserData.h"
#include "engine/device/Preferences.h"
#include "features/guide/GuideManagerBase.h"
#include "features/training/overview/TrainList.h"
#include "features/training/RoleTrainingResultPage.h"
#include "framework/switches/ModuleEntrance.h"
#include "queries/TableSailorModelBlo.h"
#include "tables/ItemStrings.h"
#include "ui/red_points/ModuleOpenStateRecorder.h"
#include "ui/shared_pages/ExplainPage.h"

static PageClass<RoleTrainingPage> roleTrainingPageEntry{"RoleTrainingPage"};

// Their own tutorial begins on the deck. "RoleTrainingPageToSecondaryPage,1,2": with the first hero's second track, and
// there the second kind of training.
static const ModuleEntrance trainingEntrances[] = {
    {"RoleTrainingPage",
     [](const ModuleArguments&) {
       const int hero = ThePreferences().Int("FightPointToHero");
       // For 0 the page opens without a parameter, so ShowWanted leaves the panel shut. A
       // parameter with heroID 0 would open the first of the formation instead.
       OpenPage("RoleTrainingPage", hero == 0 ? Any() : Any(RoleTrainingPageParam{.heroID = hero}));
     }},
    {"RoleTrainingPageToSecondaryPage",
     [](const ModuleArguments& arguments) {
       constexpr int tutorial = 25;
       if (!GuideManagerBase::IsGuideComplete(tutorial)) return OpenPage("RoleTrainingPage");
       const auto number = [&](int index, int missing) {
         // A missing argument falls back to the given number: with "1" alone, panelId is 1 and
         // trainType is 1.
         return arguments.Count() > index ? arguments.Number(index) : missing;
       };
       OpenPage("RoleTrainingPage", RoleTrainingPageParam{.panelId = number(0, 0),
                                                          .trainType = static_cast<NewHeroTrainType>(number(1, 1))});
     }},
};

using enum NewHeroTrainPageType;

static RoleTrainDataManager& Training() { return RoleTrainDataManager::Instance(); }

void RoleTrainingPage::OnCreate() {
  scene->OnClickBoard = {this, &RoleTrainingPage::SelectTab};
  _RoleTrainInfo->OnRefreshCurHeroProgress = {this, &RoleTrainingPage::OnChosenTrainLevel};
  multiSelectToggleGroup->SetData({this, &RoleTrainingPage::GetHerosByType});
  for (int i = 0; i < Tab.Count(); ++i)
    Tab[i].onChange.Add([this, i](bool isOn) {
      // The toggle that goes off is ignored, so a list is filled just by the one that goes on.
      if (isOn) ShowList(i == 0);
    });
}

void RoleTrainingPage::DoOpen() {
  QXPage::DoOpen();
  On(&RoleTrainingPage::ReseiveSCHeroTrainOneTimeResult);
  On(&RoleTrainingPage::ReseiveSCHeroTrainOneKeyResult);
  // Comes before ShowList and ShowWanted, which read the formation it fills.
  InitFormation();
  // This also closes the panel of the chosen hero, so it has to run before ShowWanted, which may
  // open it.
  SelectTab(TrainingScene::Train);
  perfectTrainPanel.SetActive(false);
  heroTrainResult.SetActive(false);
  _PerfectTrainingBtn.SetActive(!Account().isClassicServer);
  // The tab is set quietly and its list shown directly, so the list is built once, whether or not
  // the tab was on before.
  Tab[0].SetQuiet(true);
  ShowList(true);
  ShowWanted();
  // Tested before SetState below writes the same key; the first-time red point is put out while
  // the recorded state is still 0.
  if (ModuleOpenStateRecorder::Instance().GetState("NEW_TRAIN") == 0)
    ShowRedPoint(msg::RedPointType::TRAIN_FIRST, false);
  ModuleOpenStateRecorder::Instance().SetState("NEW_TRAIN");
}

void RoleTrainingPage::ShowWanted() {
  if (!Params().Is<RoleTrainingPageParam>()) return;
  const auto param = Params().Get<RoleTrainingPageParam>();
  // Without such a hero the panel is not opened.
  const auto hero = param.heroID != 0 ? Role().GetHeroData(param.heroID) : First(Training().OnFormationHeros);
  if (hero) OnOpenTrainSchedule(hero, param.panelId, param.trainType);
}

void RoleTrainingPage::DoClose(bool immediately) {
  scene->Clear();
  QXPage::DoClose(immediately);
}

// The smallest stand in front; of equal ones who comes later in the formation.
void RoleTrainingPage::InitFormation() {
  const auto heightOf = [](const auto& hero) { return TableSailorModelBlo::GetModelStandHeight(hero->GetModelId()); };
  // A reference, so the assignment below replaces the shared list and not a copy.
  auto& heroes = Training().OnFormationHeros;
  heroes = Role().GetFormationHeros();
  // The stable sort keeps equals in their order, so this reversal settles the ties: A, B, C with
  // heights 2, 1, 1 become C, B, A.
  std::ranges::reverse(heroes);
  std::ranges::stable_sort(heroes, {}, heightOf);
  scene->SetHeroes(heroes);
}

// The lists of heroes.

void RoleTrainingPage::ShowList(bool isFormation) {
  multiSelectToggleGroup.SetActive(!isFormation);
  if (isFormation) {
    ShowHeroes(Training().OnFormationHeros);
    return SetRedpointState();
  }
  const auto formation = Role().GetCurFormationData();
  // Without a formation the cells keep what they showed before.
  if (!formation) return;
  // The toggles number the kinds from 1, so a hero of kind 0 could not be matched by one of them.
  _DontOnFormationHeros =
      All(Role().GetSwitchBattleHeros(*formation, false), [](const HeroData& hero) { return hero.arrayHeroType != 0; });
  // Quietly, so the filter does not run for each toggle; the full list is shown once below.
  multiSelectToggleGroup->SwitchAllOn();
  ShowHeroes(_DontOnFormationHeros);
}

void RoleTrainingPage::ShowHeroes(const Heroes& heroes) {
  // Closing the panel here does not clear curHeroData, so a hero counts as chosen just while the
  // panel is open.
  const auto chosen = _RoleTrainInfo->node.Active() ? Training().curHeroData : nullptr;
  heroCell.Show(heroes, [&](RoleTrainingHeroCell& cell, const auto& hero) {
    cell.chosen = {this, &RoleTrainingPage::ChooseHero};
    cell.SetData(hero, hero == chosen);
  });
}

void RoleTrainingPage::GetHerosByType(const std::vector<int>& types) {
  // Filters the kept list and not the cells on show, so heroes come back when their kind is
  // switched on again. With no kinds the list is empty.
  ShowHeroes(All(_DontOnFormationHeros,
                 [&](const HeroData& hero) { return std::ranges::count(types, hero.arrayHeroType) > 0; }));
}

// The chosen hero.

void RoleTrainingPage::OnOpenTrainSchedule(std::shared_ptr<HeroData> hero, int panelId, NewHeroTrainType trainType) {
  _RoleTrainInfo.SetActive(true);
  closeSchedule.SetActive(true);
  _RoleTrainInfo->Refresh(std::move(hero), panelId, trainType);
}

void RoleTrainingPage::OnClickCloseTrainSchedule() {
  _RoleTrainInfo.SetActive(false);
  closeSchedule.SetActive(false);
  scene->CloseProgress();
  // Filling a cell with its own hero again takes off the choice. It also puts out the red point,
  // hence the SetRedpointState that follows.
  for (const auto& cell : heroCell.Shown()) cell->SetData(cell->GetHero(), false);
  SetRedpointState();
}

void RoleTrainingPage::OnChosenTrainLevel(bool isChosen, const std::shared_ptr<HeroData>& hero, int progress) {
  // A choice without a hero closes the progress, just as giving up the choice does.
  if (isChosen && hero) {
    scene->OpenProgress(hero->heroId, progress);
  } else {
    scene->CloseProgress();
  }
}

void RoleTrainingPage::SelectTab(int view) {
  OnClickCloseTrainSchedule();
  scene->ShowView(view);
  inheritLevel.SetActive(view == TrainingScene::Inherit);
  heroPanel.SetActive(view == TrainingScene::Train);
}

// What the server makes of it.

void RoleTrainingPage::ReseiveSCHeroTrainOneTimeResult(const msg::SCNewHeroTrain& reply) {
  const auto& manager = Training();
  if (!manager.curHeroData) return;
  // The result is written to the current hero and kind, so both must match. If the player has
  // chosen another in the meantime, the answer is logged and dropped.
  if (reply.heroGuid != manager.curHeroData->heroGuid) return Log::Error("服务器返回的GUID不是当前所选角色");
  if (reply.trainType != std::to_underlying(manager.curTrainType))
    return Log::Error("服务器返回的训练类型不是当前所选类型");
  manager.curHeroData->UpdataTrainData(manager.curTrainType, manager.curTrainPageType, reply.trainLevel,
                                       reply.progress);
  _RoleTrainInfo->ShowResult();
  SetRedpointState();
  // The effect needs exactly the full progress: with a maximum of 5, a progress of 4 shows the
  // result alone.
  if (manager.curTrainProgress == RoleTrainDataManager::MaxProgress(manager.curTrainPageType)) Run(DelayRefreshUp());
}

Routine RoleTrainingPage::DelayRefreshUp() {
  // Off for one second, so that the panel's buttons start no further training in that time.
  // Without a current level item the pause still applies.
  _RoleTrainInfo->SetTrainButtonState(false);
  if (auto* item = _RoleTrainInfo->CurLevelItem()) item->PlayUPEffect();
  co_await Seconds(1);
  _RoleTrainInfo->SetTrainButtonState(true);
}

void RoleTrainingPage::ReseiveSCHeroTrainOneKeyResult(const msg::SCNewHeroTrainOneKey& reply) {
  auto& manager = Training();
  // A copy of the pointer, so the loop keeps writing to the same hero even if the manager's choice
  // changes.
  const auto hero = manager.curHeroData;
  if (!hero || reply.heroGuid != hero->heroGuid) return;
  const auto page = manager.curTrainPageType;
  const int full = RoleTrainDataManager::MaxProgress(page);
  // This page gets the levels from the answer itself, so it can open before the hero's data are
  // changed below.
  OpenPage("RoleTrainingResultPage",
           RoleTrainingResultPageParam{.pageType = reply.pageType, .results = reply.results, .maxProgress = full});
  bool isLevelUp = false;
  for (const auto& result : reply.results) {
    // Failed and null results change nothing here, though the result page still gets them.
    if (!result || result->state != msg::NewHeroTrainOneKeyState::TRAIN_STATE_SUCCESS) continue;
    const auto type = static_cast<NewHeroTrainType>(int{result->trainType});
    const int newLevel = std::min<int>(result->newLevel, RoleTrainDataManager::MaxLevel(page));
    if (result->oldLevel != result->newLevel)
      for (int level = 1; level < newLevel; ++level) hero->UpdataTrainData(type, page, level, full);
    hero->UpdataTrainData(type, page, newLevel, result->newProgress);
    // All kinds change the hero, but the shared level and the deck follow the kind now on show.
    if (type != manager.curTrainType) continue;
    manager.curTrainLevel = newLevel;
    isLevelUp = result->oldLevel != result->newLevel;
  }
  _RoleTrainInfo->ShowResult();
  // A level-up is shown on the deck as a full bar, not as the small progress of the new level.
  if (isLevelUp) scene->OpenProgress(hero->heroId, full);
  SetRedpointState();
}

// Red points.

bool RoleTrainingPage::EnoughToTrain(const HeroData& hero, NewHeroTrainType type, NewHeroTrainPageType pageType) {
  const auto strengthen = hero.GetCurStrengthenDataByType(type);
  const auto [level, progress] = pageType == Strengthen ? std::pair(strengthen.CurLevel, strengthen.CurProgress)
                                                        : std::pair(hero.GetCurSpringTrainLevelByType(type),
                                                                    hero.GetCurSpringTrainProgressByType(type));
  // Both must hold, since the last level can still be unfinished.
  if (level >= RoleTrainDataManager::MaxLevel(pageType) && progress >= RoleTrainDataManager::MaxProgress(pageType))
    return false;
  const auto* row = RoleTrainDataManager::RowOf(type, pageType, level);
  return row && hero.level >= row->heroLevel &&
         std::ranges::all_of(CommonMethod::ParseItemBase(row->costItems), [](const auto& part) {
           // Each part is counted by its own type, and money that may stand in for gold in
           // CheckCostItemsAndTrain is not considered. A row without costs passes.
           return Root().GetItemCountById(part->id, part->type) >= part->num;
         });
}

static bool CanTrain(const HeroData& hero) {
  using enum NewHeroTrainType;
  // One payable track of one kind is enough, out of three kinds with two tracks each.
  return std::ranges::any_of(std::array{Attack, HP, Defence}, [&](NewHeroTrainType type) {
    return RoleTrainingPage::EnoughToTrain(hero, type, Strengthen) ||
           RoleTrainingPage::EnoughToTrain(hero, type, Spring);
  });
}

void RoleTrainingPage::SetRedpointState() {
  const auto& heroes = Training().OnFormationHeros;
  for (const auto& cell : heroCell.Shown()) {
    const auto& hero = cell->GetHero();
    // The pointers are compared, so a cell must hold the very object of the formation list. Heroes
    // outside the formation stay dark even if they could train.
    cell->SetRedPoint(hero && std::ranges::count(heroes, hero) > 0 && CanTrain(*hero));
  }
  // Worked out from the formation and not from the cells, so it is right on either tab and under
  // any filter.
  ShowRedPoint(msg::RedPointType::HERO_TRAIN,
               std::ranges::any_of(heroes, [](const auto& hero) { return CanTrain(*hero); }));
}

// The remaining buttons.

void RoleTrainingPage::OpenOverview(bool isMaster) {
  // On a classic server the master overview does not open; the other one does.
  if (!isMaster || !Account().isClassicServer) OpenPage("TrainList", TrainListParam{.isMaster = isMaster});
}

void RoleTrainingPage::OnClickExplain() { CommonMethod::OpenExplainPage(ExplainType::HeroTrian); }

void RoleTrainingPage::OnClickFinalTrain() {
  perfectTrainPanel.SetActive(true);
  // Refreshed at each opening, so a choice made earlier does not carry over.
  perfectTrainPanel->RefreshFinalTraining();
}
