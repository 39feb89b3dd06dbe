/*
 * Runs the main page for walking through a home land: the owner, the task bar, the chat strip and
 * the ways out. What it offers depends on whose home is on show, so opening and refreshing both go
 * through SetPlayerHomeData. The overview button hides the character, stops the joystick and
 * starts a camera flight, after which the view from above takes over.
 */
#include "features/home_land/hud/HomeLandRunMainPage.h"

#include "common/PageShortcuts.h"
#include "data/Events.h"
#include "data/player/PlayerData.h"
#include "features/bag/page/BagpageParam.h"
#include "features/festivals/blessing/BlessNetDataManager.h"
#include "features/festivals/blessing/SpringFestivalBlessingStateChange.h"
#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/HomeSample.h"
#include "features/home_land/hud/HomeLandLeftBar.h"
#include "render/cameras/CameraTools.h"
#include "scene/objects/GameNpcManager.h"
#include "ui/red_points/RedPointComponent.h"
#include "ui/widgets/Spawn.h"

static PageClass<HomeLandRunMainPage> homeLandRunMainPageEntry{"HomeLandRunMainPage", ScenePage};

void HomeLandRunMainPage::Sample() { sample::ShowHome(); }

void HomeLandRunMainPage::DoOpen() {
  HomeHud::DoOpen();
  On(CommonEvent::SPRING_KV_SC, &HomeLandRunMainPage::InitSpringFestivalBlessing);
  GameNpcManager::Instance().isCullOn = true;
  // An earlier flight to the overview may have left the mask on.
  mask.SetActive(false);
  PinRedPoint(up->node, msg::RedPointType::TEAM_MESSAGE);
  PinRedPoint(SpringFestivalBlessingTreeNavigation->node, msg::RedPointType::BLESS_PRAY);
  InitSpringFestivalBlessing();
  SetPlayerHomeData();
  ShowLeftBar();
}

void HomeLandRunMainPage::DoRefresh() { SetPlayerHomeData(); }

void HomeLandRunMainPage::SetPlayerHomeData() {
  const auto& home = HomeLandData::Instance();
  const bool isMine = home.Camp == HomelandCamp::MySelf;
  ShowOwner();
  // The button sells the card, so it is there only while none is active.
  monthCard.SetActive(!home.IsMonthCardActive());
  overviewButton.SetActive(isMine);
  quitName = T(isMine ? "Exit" : "backHome");
}

void HomeLandRunMainPage::ShowLeftBar() {
  // The bar is spawned once and then shown again; the second check covers a spawn that gave
  // nothing.
  if (!homeLandLeftBar)
    homeLandLeftBar = Spawn<HomeLandLeftBar>("restobundle/Pages/HomeLand/HomeLandLeftBar", *leftBarRoot);
  if (homeLandLeftBar) homeLandLeftBar->Show();
}

void HomeLandRunMainPage::InitSpringFestivalBlessing() {
  SpringFestivalBlessingTreeNavigation.SetActive(BlessNetDataManager::Instance().SpringFestivalVisible);
}

void HomeLandRunMainPage::OnClickBag() { OpenPage("BagPage", BagpageParam{}); }
void HomeLandRunMainPage::OnClickTaskBtn() { OpenPage("HomeLandTaskPage"); }
void HomeLandRunMainPage::OnClickBuyBtn() { CommonMethod::OpenMonthCardPage(msg::MonthCardType::HOMELAND); }

void HomeLandRunMainPage::OnClickSpringFestivalBlessingTreeNavigation() {
  SpringFestivalBlessingStateChange::Homeland2Bless();
}

void HomeLandRunMainPage::RaiseChat(bool isUp) {
  // The strip's upper edge moves by a difference, not to a fixed height: from 0 to 120 and back to
  // 0. Two raises in a row would add up to 240, which is why just one of the two buttons is
  // visible at a time.
  constexpr float by = 120;
  up.SetActive(!isUp);
  down.SetActive(isUp);
  Rect& strip = *scrollview->rect;
  strip.SetOffsetMax(strip.OffsetMax() + Vec2{0, isUp ? by : -by});
  // Raising the strip counts as reading the messages, so the red point on the up button goes.
  if (isUp) ShowRedPoint(msg::RedPointType::TEAM_MESSAGE, false);
}

void HomeLandRunMainPage::OnClickChangeHomeLandOverView() {
  // A second flight must not start when the camera is already above.
  if (CameraTools::Instance().CurrentCameraType() == CameraTools::CameraType::HomelandOverviewCamera) return;
  // Set before the camera moves, so that taps cannot reach the page during the flight.
  mask.SetActive(true);
  auto& home = HomeLandData::Instance();
  home.OnChangeHomelandView(false);
  home.MoveHomaLandOverviewCameraToStartPositionFromSceneCamera();
  // UIHomeLand gives back both the character and the joystick in its DoClose.
  home.SetCharacterVisible(false);
  home.SetJoystickEnable(false);
  EventManager::TriggerEvent(CommonEvent::HOME_LAND_SET_OVERVIEW);
}

void HomeLandRunMainPage::OnClickExitHomeLand() {
  LeaveByHand();
  auto& home = HomeLandData::Instance();
  // From a friend's home the button leads to the player's own home; from elsewhere it quits the
  // home land.
  if (home.Camp == HomelandCamp::Friend) {
    home.OnEnterHomeLand(Me().playerId);
  } else {
    home.OnQuitHome(home.OwnerId());
  }
}
