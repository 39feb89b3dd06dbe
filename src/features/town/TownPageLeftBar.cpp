/*
 * Chooses what stands at the left of the town page: the ordinary bar or the prison's, both spawned
 * under leftBarRoot when first needed and then kept in their handles. SetLeftBar goes by the
 * prison manager's state and then announces a waiting warden fight result. The buttons for the
 * manor and the spring scene follow the current scene in SetUnionBtnsVisible.
 */
#include "data/activities/ActivityStaticData.h"
#include "features/prison/PrisonManager.h"
#include "features/team/TeamTools.h"
#include "features/town/buttons/TownAction.h"
#include "features/town/Events.h"
#include "features/town/left_bar/TownLeftBar.h"
#include "features/town/TownPage.h"
#include "protocol/bounty_and_prison.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/SceneManager.h"
#include "ui/MessageBoxManager.h"
#include "ui/widgets/Spawn.h"

using enum msg::SceneMapTypeEnum;

static constexpr int springFeastScene = 1007;

void TownPage::SetLeftBar(const msg::SCPrisonInfo& info) {
  auto& prison = PrisonManager::Instance();
  if (prison.State() == PrisonState::InPrison) {
    InPrison(info);
    const bool isThere = SceneManager::CurrentSceneType() == MAP_TYPE_PRISON;  // the way there takes all boxes away
    // The count is taken, and set to 0, only once the prison is the current scene; before that it
    // waits for a later call. With 3 killings the first call there shows a box with 3, the next
    // finds 0 and shows none.
    if (const int killings = isThere ? std::exchange(prison.killingTooMuchToPrison, 0) : 0) {
      MessageBoxManager::CreateMessageBox({.title = T("Tip"), .content = T("Prison_KillingsToPrison", killings)});
    }
  } else {
    TriggerOutPrison();
  }
  if (!prison.wardenFightResult) return;
  // Emptied before the event goes out, so that one result is announced once, however often the bar
  // is set.
  const auto result = *std::exchange(prison.wardenFightResult, {});
  EventManager::TriggerEvent(result.isSelf ? CommonEvent::ON_WardenFightResult : CommonEvent::ON_HelpWardenFightResult,
                             result.result);
}

void TownPage::InPrison(const msg::SCPrisonInfo& info) {
  if (leftBar) leftBar->Hide();
  if (!prisonLeftBar) prisonLeftBar = Spawn("restobundle/Pages/TownPage/TownLeftInPrison", *leftBarRoot);
  if (prisonLeftBar) prisonLeftBar->SetActive(true);
  EventManager::TriggerEvent(CommonEvent::ON_SetPrisonInfoData, info);
}

void TownPage::OutPrison() {
  // SetLeftBar rules out InPrison alone, so the state is asked again here.
  if (PrisonManager::Instance().State() == PrisonState::OutPrison && prisonLeftBar) prisonLeftBar->SetActive(false);
}

void TownPage::TriggerOutPrison() {
  OutPrison();
  ShowLeftBar();
}

void TownPage::ShowLeftBar() {
  if (SceneManager::CurrentSceneType() == MAP_TYPE_HOMELAND) {
    if (leftBar) leftBar->Hide();
    return;
  }
  const bool isNew = !leftBar;
  if (isNew) leftBar = Spawn<TownLeftBar>("restobundle/Pages/TownPage/TownLeftBar", *leftBarRoot);
  if (!leftBar) return;
  leftBar->Show();
  // A new bar opens on the team for any member, one that already stood only for a player who is
  // following.
  const bool showsTeam = isNew ? TeamTools::PlayerIsInTeam() : TeamTools::PlayerIsFollowing();
  if (showsTeam) leftBar->OpenTab(TownLeftBarTabType::GroupTab);
}

void TownPage::OnJoinTeam() {
  if (leftBar && TeamTools::PlayerIsInTeam()) leftBar->OpenTab(TownLeftBarTabType::GroupTab);
}

// Who was on the way to one of the manor's buildings sees it from above.
void TownPage::SetUnionBtnsVisible() {
  const auto& scene = SceneManager::Instance().currentScene;
  unionBtns.SetActive(SceneManager::CurrentSceneType() == MAP_TYPE_UNIONMANOR);
  SpringBtns.SetActive(scene && scene->SceneID == springFeastScene);
  const auto& jumps = Data<ActivityStaticData>();
  if (jumps.Goto_Union_Center || jumps.Goto_Union_StoreRoom_Donate) TownAction::Press("UnionOverView");
}
