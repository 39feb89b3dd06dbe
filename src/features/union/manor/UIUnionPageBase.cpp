/*
 * Runs the page of one manor building, from the camera's arrival to the step to the next building.
 * DoOpen reads how the player came, fills the page and starts ShowBuilding, which switches to the
 * union camera. That string decides the rest: empty makes the camera jump, and closing return to
 * the player's camera; "move" waits for a glide; "notMove" waits for nothing. The arrows close
 * this page before UnionManor opens the neighbour's, and dragging turns the camera within a small
 * range.
 */
#include "features/union/manor/UIUnionPageBase.h"

#include "base/Random.h"
#include "data/activities/ActivityStaticData.h"
#include "data/Events.h"
#include "data/union/UnionData.h"
#include "engine/input/PointerEvent.h"
#include "features/union/manor/UnionCameraController.h"
#include "features/union/manor/UnionManor.h"
#include "protocol/union_buildings.h"
#include "queries/TableUnionInfoBlo.h"
#include "queries/UnionBuildingLevBlo.h"
#include "render/cameras/CameraTools.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/SceneManager.h"
#include "tables/TableConfig.h"

using enum msg::UnionBuilding;

static PageClass<UIUnionPageBase> buildingPageEntries[] = {{"UIUnionMeetingPage", {.showScene = true}},
                                                           {"UIUnionShopPage", {.showScene = true}},
                                                           {"UIUnionStoreRoomPage", {.showScene = true}},
                                                           {"UIUnionCommandPage", {.showScene = true}}};

// What the arrows lead through.
static constexpr msg::UnionBuilding buildingDict[] = {UNION_MEETINGHALL, UNION_SHOP, UNION_STOREROOM,
                                                      UNION_TRAININGROOM, UNION_COMMAND_CENTER};

static UnionCameraController& ManorCamera() { return CameraTools::Instance().unionCameraController(); }

void UIUnionPageBase::DoOpen() {
  QXPage::DoOpen();
  if (SceneManager::CurrentSceneType() != msg::SceneMapTypeEnum::MAP_TYPE_UNIONMANOR) return Close();
  On(CommonEvent::UNION_BUILDING_LEVELUP, &UIUnionPageBase::RefreshInfo);
  On(&UIUnionPageBase::OfferSales);
  RefreshInfo();
  SetPresidentOperates();
  if (unionWishBtn) unionWishBtn.SetActive(Data<UnionData>().unionLev >= TableConfig::unionPrayOpenLevel);
  const std::string way = Params().GetOr(std::string());
  arrowBtn.SetActive(way == "notMove");
  skipAnimMask.SetActive(false);

  auto& cameras = CameraTools::Instance();
  const Vec3 player = cameras._sceneCamera->node.Position();
  cameras.ResetCameraToolsPostion();
  cameras._sceneCamera->node.SetPosition(player);

  // An empty string also comes from UnionBuildPage::OnPlotPlayEnd, so the page shown when an
  // upgrade begins behaves as if opened at the NPC.
  isFromNPC = way.empty();
  cdMask->SetTakesPointer(isFromNPC);
  Run(ShowBuilding(way));
}

void UIUnionPageBase::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  const bool isInView = CameraTools::Instance().CurrentCameraType() == CameraTools::CameraType::UnionCamera;
  // The other arrivals leave the union camera running, for the view over all or the neighbouring
  // building. If another camera has already taken over, there is nothing to hand back.
  if (isFromNPC && isInView) UnionManor::SwithUnionView(true);
}

// Nothing can be pressed before the player has seen where they are.
Routine UIUnionPageBase::ShowBuilding(std::string way) {
  if (isFromNPC) co_await NextFrame{};
  UnionManor::SwithUnionView(false);
  // SwithUnionView has just hidden the NPCs along with the players. This call replaces that hold
  // with one that leaves the NPCs visible, so it must come second.
  ManorCamera().HidePeople(false);
  Run(TurnNpcDisplay());
  if (isFromNPC) {
    ManorCamera().CameraDirectToBuilding(Building());
    co_await Seconds{0.2f};
    PlayNpcChatBubble();
    co_await Seconds{0.8f};
  } else if (way == "move") {
    // ShowBuindingDetail starts the glide only after it has asked for this page. The frame's wait
    // gives IsMoving time to become true; without it the Until below could pass at once and show
    // the arrows too early.
    co_await NextFrame{};
    cdMask->SetTakesPointer(true);
    skipAnimMask.SetActive(true);
    co_await Until{[] { return !ManorCamera().IsMoving(); }};
    skipAnimMask.SetActive(false);
    arrowBtn.SetActive(true);
    PlayNpcChatBubble();
    if (std::exchange(Data<ActivityStaticData>().Goto_Union_StoreRoom_Donate, false)) OpenPage("UnionWarehousePage");
    co_await Seconds{0.8f};
  }
  cdMask->SetTakesPointer(false);
}

Npc* UIUnionPageBase::GetBuildingNPC() const {
  const auto* row = TableUnionInfoBlo::GetUnionBuilding(buildingType);
  return row ? GameNpcManager::Instance().FindNpcByNpcId(row->bingNpcId) : nullptr;
}

// The displays over the heads follow the player's camera only.
Routine UIUnionPageBase::TurnNpcDisplay() {
  const Handle<Npc> npc(GetBuildingNPC());
  // The NPC may disappear while its display loads; the empty handle then ends the wait instead of
  // holding it forever.
  co_await Until{[npc] { return !npc || npc->IsHudLoaded(); }};
  if (npc) npc->ChangeHudRotation(0, 180, 0);
}

void UIUnionPageBase::PlayNpcChatBubble() const {
  const auto* row = TableUnionInfoBlo::GetUnionBuilding(buildingType);
  Npc* npc = GetBuildingNPC();
  if (row && npc) npc->PlayBubble(T(fmt::format("{}{}", row->npcChat, Random::Int(1, 4))));
}

void UIUnionPageBase::SkipAnim() {
  // The jump also makes IsMoving false, which lets the waiting ShowBuilding go on to the arrows
  // and the bubble.
  if (ManorCamera().IsMoving()) ManorCamera().CameraDirectToBuilding(Building());
  skipAnimMask.SetActive(false);
}

void UIUnionPageBase::RefreshInfo() {
  const auto building = Data<UnionData>().GetBuildingInfo(Building());
  const int level = building ? building->buildLev : 0;
  const bool isUpgrading = building && building->upgradeState == 1;
  upgradeTime.SetActive(isUpgrading);
  buildingLevelObj.SetActive(!isUpgrading);
  activeBtn.SetActive(level == 0);
  btnsPanel.SetActive(level != 0);
  buildingLevel = level;
  if (isUpgrading) leftTime->CountTo(building->upgradeEndTime, {}, [this] { upgradeTime.SetActive(false); });
}

void UIUnionPageBase::SetPresidentOperates() {
  const auto& own = Data<UnionData>();
  const bool leads = own.identity == msg::UnionPlayerType::UNION_PRESIDENT ||
                     own.identity == msg::UnionPlayerType::UNION_VICEPRESIDENT;
  operateLimit.SetActive(leads);
  const bool canGrow = own.GetBuildingLev(Building()) < UnionBuildingLevBlo::GetBuildingMaxLevel(buildingType);
  if (leads && upgradeBtn) upgradeBtn.SetActive(canGrow);
}

// The reply to whoever asked from this page; not while another one covers it.
void UIUnionPageBase::OfferSales(const msg::SCGetUnionShopSaleInfo& info) {
  if (PageManager::Instance().CurrentPage() != this) return;
  if (Find(info.currAuctionShop, &msg::UnionShopSaleInfo::isOpen, 1)) OpenPage("UnionSaleShopPage", info);
}

void UIUnionPageBase::OnNextBuilding(int step) {
  constexpr int count = std::size(buildingDict);
  const auto* own = std::ranges::find(buildingDict, Building());
  const bool isThere = own != std::end(buildingDict);
  if (!isThere) Log::Error("需要继续添加默认打开界面");
  const int index = isThere ? static_cast<int>(own - buildingDict) : 0;
  // Adding count keeps the remainder from going negative. From the meeting hall, index 0, a step
  // of -1 gives (0 - 1 + 5) % 5 = 4, the command centre; from there a step of 1 leads back to 0.
  const msg::UnionBuilding next = buildingDict[(index + step + count) % count];
  Close();
  UnionManor::ShowBuindingDetail(next, true, "notMove");
}

bool UIUnionPageBase::IsCanScroll(bool isLeft) const {
  // The signed turn away from the building's fixed view, taken the short way round: from 358 to 3
  // degrees is 5, not -355. Beyond scrollRange only the way back stays open.
  const float turned = DeltaAngle(ManorCamera().GetStartRotationY(Building()), ManorCamera().node.Euler().y);
  return isLeft ? turned > -scrollRange : turned < scrollRange;
}

void UIUnionPageBase::OnDrag(PointerEvent& event) {
  if (!IsCanScroll(event.delta.x > 0)) return;
  const float way = Normalize(event.position - lastScreenPoint).x;
  Node& camera = ManorCamera().node;
  // The new turn stands on the left, so it goes round the world's vertical axis and leaves the
  // tilt alone. Since way is at most 1 in size, the angle grows with time: at speed 10, a frame of
  // 0.02 seconds turns at most 0.2 degrees.
  camera.SetRotation(Quat::Euler(0, -way * TheClock().delta * dragSpeed, 0) * camera.Rotation());
  lastScreenPoint = event.position;
}

template ClassInfo& ClassInfo::Of<UIUnionPageBase>();
