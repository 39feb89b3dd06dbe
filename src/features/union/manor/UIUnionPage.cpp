/*
 * Shows the overview of the union's manor, with titles over its buildings and the union's stores.
 * It also registers the two town actions that open this page and that ask to leave the manor. On
 * opening, the figures are filled in at once, while ShowManor switches the view, waits for the
 * camera to rest, and only then places the titles and follows any pending jump to a building.
 * Events about resources and buildings refresh the figures later. Choosing a building goes through
 * UnionManor, and the page notes in its parameters that its next opening is a return from there.
 */
#include "features/union/manor/UIUnionPage.h"

#include "common/Journeys.h"
#include "data/activities/ActivityStaticData.h"
#include "data/Events.h"
#include "data/union/UnionData.h"
#include "features/town/buttons/TownAction.h"
#include "features/union/manor/UnionCameraController.h"
#include "features/union/manor/UnionManor.h"
#include "features/union/UnionParams.h"
#include "queries/UnionBuildingLevBlo.h"
#include "render/cameras/CameraTools.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneUnion.h"
#include "story/plot/PlotUI.h"
#include "ui/MessageBoxManager.h"
#include "ui/tweens/UGUITweens.h"

using enum msg::UnionBuilding;
using enum msg::UnionCurrencyType;

static PageClass<UIUnionPage> uiUnionPageEntry{
    "UIUnionPage", {.showScene = true}, {{"OnClickBuidding", &UIUnionPage::OnClickBuidding}}};

// Stops a walk that is under way before the view changes. This happens even if the page then stays
// shut because another camera than the scene's is in use.
static void ShowUnionManor() {
  auto& trips = AutoPathManager::Instance();
  if (trips.IsPlayerAutoPathingToTarget()) {
    // The target goes first and the movement after it, so that no automatic walk is left to carry
    // on.
    trips.ClearPlayerAutoPathTarget();
    if (Player* host = GamePlayerManager::Instance().PlayerObj) host->StopOwnMovement();
  }
  if (CameraTools::Instance().CurrentCameraType() != CameraTools::CameraType::SceneCamera) return;
  OpenPage("UIUnionPage", UnionParams{});
}

static void AskToLeaveManor() {
  MessageBoxManager::CreateMessageBox({.title = T("Tip"),
                                       .content = T("ExitUnionAreaTips"),
                                       .callback = IfConfirmed(&UnionManor::OnExitUnionScene),
                                       .destorySame = true,
                                       .boxType = BoxType::TwoButtom});
}

static const TownAction manorActions[] = {
    {"UnionOverView", {}, [] { ShowUnionManor(); }},
    {"ExitUnion", {}, [] { AskToLeaveManor(); }},
};

// Ties a building to the fields that show it. The pointers to members let one constant table serve
// any instance of the page, and both the placing and the text loop run over it.
struct UIUnionPage::Title {
  msg::UnionBuilding building;
  Ui<Node> UIUnionPage::* place;
  Ui<Text> UIUnionPage::* level;
  const char* text;
  msg::UnionBuilding standsAt;  // whose model it hangs over
  Vec2 offset;
};

// The training room has no model of its own here: its title hangs over the meeting hall's, moved
// 28 across and -277 along the other axis to keep the two apart.
constexpr UIUnionPage::Title UIUnionPage::titles[] = {
    {UNION_MEETINGHALL, &UIUnionPage::meetingTrans, &UIUnionPage::unionHall_Lv, "union_meetingroom", UNION_MEETINGHALL,
     Vec2{50, 0}},
    {UNION_SHOP, &UIUnionPage::shopTrans, &UIUnionPage::unionShop_Lv, "union_shop", UNION_SHOP, Vec2{}},
    {UNION_STOREROOM, &UIUnionPage::storeroomTrans, &UIUnionPage::wareHouse_Lv, "union_storeroom", UNION_STOREROOM,
     Vec2{}},
    {UNION_TRAININGROOM, &UIUnionPage::trainTrans, &UIUnionPage::trainHall_Lv, "union_trainroom", UNION_MEETINGHALL,
     Vec2{28, -277}},
    {UNION_COMMAND_CENTER, &UIUnionPage::centerTrans, &UIUnionPage::unionCenter_Lv, "union_center",
     UNION_COMMAND_CENTER, Vec2{}},
};

void UIUnionPage::DoOpen() {
  QXPage::DoOpen();
  // Has to be read before SetParams below, which sets the flag for the next opening.
  const bool isFromBuilding = Params().GetOr(UnionParams()).isPageToOverView;
  // Opened without parameters, the page neither fades in nor marks itself for a return.
  if (!Params().IsNone()) {
    constexpr float seconds = 0.3f, whileItGlides = 0.5f;
    // Coming back from a building, the fade is held back half a second while the camera is on its
    // way.
    Tweener::Begin<UGUITweenAlpha>(node, 0.f, 1.f, seconds, isFromBuilding ? whileItGlides : 0, EaseMethod::Linear,
                                   Tweener::Style::Once);
    SetParams(UnionParams{.isPageToOverView = true});  // it can only come back from a building
  }
  skipAnimMask.SetActive(false);
  RefreshUnionInfo();
  On(CommonEvent::UNION_RES_UPDATE, &UIUnionPage::UpdateUnionRes);
  On(CommonEvent::UNION_BUILDING_LEVELUP, &UIUnionPage::UpdateUnionBuildingInfo);
  Run(ShowManor(isFromBuilding));
}

// In the manor, whatever opens next chooses the camera.
void UIUnionPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  if (!UnionManor::GetUnionScene()) UnionManor::SwithUnionView(true);
}

// Brings the camera to the overview and then the titles to their places. The order matters: a
// title's place is worked out from where the camera stands, so they stay hidden until it has come
// to rest.
Routine UIUnionPage::ShowManor(bool isFromBuilding) {
  parentTrans.SetActive(false);
  co_await NextFrame{};
  UnionManor::SwithUnionView(false);
  UnionCameraController& camera = CameraTools::Instance().unionCameraController();
  if (isFromBuilding) {
    // UNION_NONE stands for the overview, so this moves the camera out from the building; a first
    // opening resets it instead.
    UnionManor::ShowBuindingDetail(UNION_NONE, true, "move");
  } else {
    camera.ResetCameraTrans();
  }
  // Up only as long as the camera moves, and taken down before the titles appear.
  skipAnimMask.SetActive(true);
  co_await Until{[&camera] { return !camera.IsMoving(); }};
  skipAnimMask.SetActive(false);
  SetBuildingTitlePos();
  co_await NextFrame{};
  FollowJumps();
}

// The storeroom clears its own when it has opened.
void UIUnionPage::FollowJumps() {
  auto& jumps = Data<ActivityStaticData>();
  // Reading and clearing in one step, so that the jump is followed once and not again at the next
  // opening.
  if (std::exchange(jumps.Goto_Union_Center, false)) UnionManor::ShowBuindingDetail(UNION_COMMAND_CENTER, true, "move");
  if (jumps.Goto_Union_StoreRoom_Donate) UnionManor::ShowBuindingDetail(UNION_STOREROOM, true, "move");
}

void UIUnionPage::SetBuildingTitlePos() {
  parentTrans.SetActive(true);
  const SceneUnion* manor = UnionManor::GetUnionScene();
  const auto& cameras = CameraTools::Instance();
  for (const Title& title : titles) {
    // Without the scene or the building's model there is nothing to hang the title over, so it
    // keeps its old place.
    const Node* model = manor ? manor->ModelOf(title.standsAt) : nullptr;
    if (!model) continue;
    // Takes the model's position from the world, through the union and UI cameras, into the
    // parent's rectangle. The parent has to be the one the titles lie in, or the places would be
    // off.
    const Vec2 place =
        PlotUIUtils::WorldPosToUIPos(model->Position(), *parentTrans->rect, cameras._unionCamera, cameras._uiCamera);
    (this->*title.place)->rect->SetAnchored(place + title.offset + *transOffset);
  }
}

void UIUnionPage::OnClickBuidding(msg::UnionBuilding type) { UnionManor::ShowBuindingDetail(type, true, "move"); }

void UIUnionPage::SkipOverviewAnim() {
  auto& camera = CameraTools::Instance().unionCameraController();
  // While the camera is moving, puts it straight at the overview. ShowManor is still waiting and
  // goes on as soon as IsMoving is false. At rest this does nothing.
  if (camera.IsMoving()) camera.CameraDirectToBuilding(UNION_NONE);
}

void UIUnionPage::RefreshUnionInfo() {
  UpdateUnionBuildingInfo();
  UpdateUnionRes();
}

void UIUnionPage::UpdateUnionBuildingInfo() {
  for (const Title& title : titles) {
    const int level = Data<UnionData>().GetBuildingLev(title.building);
    // Level 0 means not yet built, and the title says so instead of giving a number.
    this->*title.level = level == 0 ? T("unionBuildNotOpen") : T(title.text, level);
  }
}

void UIUnionPage::UpdateUnionRes() {
  constexpr int64_t mostInFull = 9'999'999;
  const auto& own = Data<UnionData>();
  const int64_t fund = own.GetUnionRes(UNION_FUND);
  // Up to 9,999,999 the fund is written in full; from 10,000,000 on it takes a shortened form. The
  // other stores are always written in full.
  unoinMoney = fund <= mostInFull ? fmt::to_string(fund) : T("Coin_font_w", fund / 1000);
  sandySoil = own.GetUnionRes(UNION_SOIL);
  wood = own.GetUnionRes(UNION_WOOD);
  stone = own.GetUnionRes(UNION_STONES);
  iron = own.GetUnionRes(UNION_IRON);
  crystal = own.GetUnionRes(UNION_CRYSTAL);
}
