/*
 * Runs the overlay of a sea fight for fighters, viewers and replays. Opening registers for events
 * first and then draws the present state from UnionFightBattleCtrl; after that, events update the
 * score, the hull and the ship's state, while OnFrame renews the clock and the arrow to the own
 * ship. OwnShip is null for viewers, so code that uses it tests for that. The replay speed is held
 * by the controller and applied to the global clock, so closing the page must undo it.
 */
#include "features/union_fight/pages/hud/UFRunMapPage.h"

#include "base/Clock.h"
#include "battle/replays/FightReplayManager.h"
#include "data/settings/GameSettingData.h"
#include "data/union/UnionData.h"
#include "engine/cameras/Camera.h"
#include "engine/layout/Canvas.h"
#include "features/union_fight/Events.h"
#include "features/union_fight/pages/hud/MinutesLeft.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/union_fight/views/UnionFightPlayerBehaviour.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/time/ServerTimerTool.h"
#include "local_servers/state/StillSeaFight.h"
#include "protocol/union_sea_fight.h"
#include "render/cameras/CameraGuster.h"
#include "render/Events.h"
#include "tables/TableConfig.h"

using enum CommonEffectResId;

static PageClass<UFRunMapPage> ufRunMapPageEntry{
    "UFRunMapPage", {.layer = PageLayer::UI_Scene, .showScene = true, .showModules = {"MiniMapModule"}}};

static UnionFightBattleCtrl& Fight() { return UnionFightBattleCtrl::Instance(); }
static UnionFightPlayer* OwnShip() { return Fight().IsViewer ? nullptr : Fight().SelfPlayer.Get(); }
static CommonEffectManager& Effects() { return CommonEffectManager::Instance(); }

void UFRunMapPage::Sample() { sample::StillSeaFight(); }

void UFRunMapPage::DoOpen() {
  QXPage::DoOpen();
  Register();
  InitInfo();
  chatModule->Init();
}

// A recording may have been hurried.
void UFRunMapPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  chatModule->Clear();
  TheClock().scale = 1;
}

void UFRunMapPage::Register() {
  On(CommonEvent::UF_OnBot, &UFRunMapPage::SetBotInfo);
  On(CommonEvent::UF_Ship_Revive, &UFRunMapPage::PlayReviveAnimation);
  // PlayReviveAnimation just moves the icons to match FormationIndex, so it also serves for a
  // plain data change.
  On(CommonEvent::UF_Self_Data_Change, &UFRunMapPage::PlayReviveAnimation);
  On(CommonEvent::UF_CampInfoChange,
     [this](const msg::Ref<msg::USFClientCampInfoChange>& info) { vsEffect->SetCampInfo(*info); });
  On(CommonEvent::UF_FortressPropChange, [this] { vsEffect->SetFortressInfo(); });
  On(CommonEvent::UF_PlayerPropChange, &UFRunMapPage::SetPropInfo);
  On(CommonEvent::UF_PlayerStateChange, &UFRunMapPage::SetPlayerState);
  On(CommonEvent::UF_StateChangeToBattle, &UFRunMapPage::OnStateChangeToBattle);
  On(CommonEvent::UF_PlayerReadyStop, [this] { shipState->ShowMark(UFShipState::Ready); });
  On(CommonEvent::UF_Player_BattleEnd, &UFRunMapPage::OnPlayerBattleEnd);
  On(CommonEvent::UF_Player_Reorganize, &UFRunMapPage::LeaveReorganize);
  On(CommonEvent::ON_UFHideUI, &UFRunMapPage::SetUIVisible);
}

void UFRunMapPage::InitInfo() {
  videoParent.SetActive(Fight().hasLastBattle);
  hpLessParent.SetActive(false);
  if (UnionFightPlayer* own = OwnShip()) {
    fleets->InitIcon(*own);
    SetBotInfo(own->IsBot);
    SetPropInfo(own);
  }
  SetViewerInfo();
  SetCampInfo();
  vsEffect->SetFortressInfo();
  ShowRightBtns(Fight().GetCurrentStateType() != UFState::Ready);
  SetUIVisible();
  SetVocieIcon();
  replayBtns.SetActive(Fight().isReplay);
  // The controller holds the speed while DoClose resets the clock, so an opened page has to apply
  // it again.
  if (Fight().isReplay) HurryReplay();
  battleInfoBtn.SetActive(!Fight().isReplay);  // it tells of a live fight
}

void UFRunMapPage::SetViewerInfo() {
  viewerLimit.SetActive(!Fight().IsViewer);
  if (auto* camera = CameraGuster::Instacne(); camera && Fight().IsViewer) camera->ControlBySlide = true;
}

void UFRunMapPage::SetCampInfo() {
  // Relies on the order of UFState: the states after Ready show vsImage.
  vsImage.SetActive(Fight().GetCurrentStateType() > UFState::Ready);
  for (const auto& camp : Fight().campList) {
    if (camp->changeInfo) vsEffect->SetCampInfo(*camp->changeInfo);
  }
}

void UFRunMapPage::ShowRightBtns(bool isShow) {
  // The buttons and the countdown exclude each other; a viewer can have the countdown but never
  // these buttons.
  readyHideBtns.SetActive(isShow && !Fight().IsViewer);
  preTime.SetActive(!isShow);
}

void UFRunMapPage::SetUIVisible() {
  const bool isHidden = GameSettings().ufHideUI;
  hideUIList.SetActive(!isHidden);
  // The UI modules follow the same setting as hideUIList; this also runs when a covering page is
  // removed, which puts both right again.
  if (isHidden) {
    HideUIModules();
  } else {
    ShowUIModules();
  }
}

void UFRunMapPage::SetVocieIcon() {
  freeSpeak.SetActive(GameSettings().ufFreeSpeak);
  speakLimit.SetActive(!GameSettings().ufFreeSpeak);
}

// The own ship.

static bool IsSunk(const UnionFightPlayer* ship) {
  using enum msg::USFUnitStateType;
  // No ship counts as not sunk.
  const auto state = ship ? ship->State() : USF_UNIT_STATE_NORMAL;
  return state == USF_UNIT_STATE_DEATH || state == USF_UNIT_STATE_GHOST || state == USF_UNIT_STATE_REORGANIZE;
}

void UFRunMapPage::SetBotInfo(bool isBot) {
  bot.SetActive(!isBot);
  botting.SetActive(isBot);
  autoBotTween->SetEnabled(isBot);
  // The stopped tween would leave the icon at whatever angle it had reached, so it is set upright.
  if (!isBot) autoBotTween->node.SetLocalEuler({});
  // A sunk ship keeps its own state on show even under the bot, so that case goes on to
  // SetPlayerState.
  if (isBot && !IsSunk(OwnShip())) return shipState->ShowMark(UFShipState::Sails);
  SetPlayerState(OwnShip());
}

void UFRunMapPage::SetPlayerState(UnionFightPlayer* player) {
  // Other players' ships are ignored, and in a replay the own ship's state is not shown either.
  if (player && player->IsOwn() && !Fight().isReplay) shipState->Show(*player, *fleets);
}

void UFRunMapPage::SetPropInfo(UnionFightPlayer* player) {
  if (player && player->IsOwn()) SetHp(player->Hp());
}

void UFRunMapPage::SetHp(float progress) {
  constexpr float dangerous = 0.2f;
  const float hp = std::clamp(progress, 0.f, 1.f);
  // 0.15 warns, while 0.2 and 0 do not: a lost ship is no longer in danger.
  const bool isSinking = hp > 0 && hp < dangerous;
  hpSlider = hp;
  hpLessParent.SetActive(isSinking);
  // The effect is made once and kept; later the parent alone shows or hides it.
  if (!isSinking || hpLessEffect) return;
  hpLessEffect = Effects().PlayEffectImmediate(
      UnionSeaFight_PlayerDying, hpLessParent, [](Node* made) { made->rect->Stretch(); }, {}, true);
}

void UFRunMapPage::PlayReviveAnimation() {
  if (const UnionFightPlayer* own = OwnShip()) fleets->PlaySwap(*own);
}

void UFRunMapPage::LeaveReorganize() {
  if (const UnionFightPlayer* own = OwnShip()) fleets->InitIcon(*own);
  shipState->EndReorganize(*fleets);  // the ship that sails is still the second one, and would cross the first out
  Effects().PlayEffectImmediate(UnionSeaFight_Formation_AllReorganize, nullptr);
  Fight().AdjustCameraToFortress(true);
}

// The fight.

void UFRunMapPage::OnStateChangeToBattle() {
  const auto fill = [](Node* banner) {
    // The banner carries a score of its own, separate from vsEffect, so it needs the present
    // figures too.
    auto* score = banner ? banner->GetBelow<UFStartVSEffect>() : nullptr;
    if (!score) return;
    score->SetFortressInfo();
    for (const auto& camp : Fight().campList) {
      if (camp->changeInfo) score->SetCampInfo(*camp->changeInfo);
    }
  };
  // The callback holds a Handle instead of this, because the page may be gone before it runs;
  // vsImage is switched on there and not at the start.
  Effects().PlayEffectImmediate(UnionSeaFight_VSBegin, vsParent, fill, [self = Handle(*this)] {
    if (self) self->vsImage.SetActive(true);
  });
  Effects().PlayEffectImmediate(UnionSeaFight_Battle_Begin, nullptr);
  ShowRightBtns(true);
}

void UFRunMapPage::OnPlayerBattleEnd() {
  videoParent.SetActive(true);
  // Later battles find the effect already there, so it is not stacked.
  if (!viewBattleEffect) viewBattleEffect = Effects().PlayEffectImmediate(UnionSeaFight_Player_ViewVideo, videoParent);
}

// Each frame.

void UFRunMapPage::OnFrame() {
  QXPage::OnFrame();
  UpdateTime();
  UpdateSelfDirection();
}

void UFRunMapPage::UpdateTime() {
  const UFState state = Fight().GetCurrentStateType();
  if (state == UFState::End) {
    leftTimeLab = "00:00";
    return;
  }
  if (Fight().isReplay) {
    const int left = static_cast<int>(Fight().replayCountDown);
    if (state == UFState::Fight) leftTimeLab = fmt::format("{}:{}", left / 60, left % 60);
    return;
  }
  // In milliseconds by the server's clock: 125900 left is cut to 125 seconds and reads 02:05, and
  // a negative rest reads 00:00.
  const int64_t left = Fight().EndTime - ServerTimerTool::CurrentUTCJavaTime();
  if (state == UFState::Fight) leftTimeLab = MinutesLeft(left);
  if (state != UFState::Ready) return;
  preTimeLab = T("UF_ReadyTime") + MinutesLeft(left);
  // The time can run out before the state changes, so the countdown hides itself without waiting
  // for OnStateChangeToBattle.
  if (left < 1) preTime.SetActive(false);
}

// The arrow turns around the ship's icon and points to the ship.
void UFRunMapPage::UpdateSelfDirection() {
  const UnionFightPlayer* own = OwnShip();
  const Camera* camera = MainCamera();
  if (!own || !own->playerBhr || !camera) return;
  const Vec3 seen = camera->WorldToScreen(own->playerBhr->GetPosition());
  // A ship behind the camera is projected mirrored, so the point is negated to turn the arrow
  // round.
  const Vec3 ship = seen.z < 0 ? -seen : seen;
  const Camera* ui = node.GetAbove<Canvas>()->Root().PointerCamera();
  // Both points must be in screen coordinates; without a UI camera the icon's position is taken as
  // being so already.
  const Vec3 icon = ui ? ui->WorldToScreen(selfShipIcon->Position()) : selfShipIcon->Position();
  // A ship 100 to the right of the icon and 100 above it gives 45 degrees, so the arrow's picture
  // has to point right when unturned.
  shipDirection->SetLocalEuler({0, 0, ToDegrees(std::atan2(ship.y - icon.y, ship.x - icon.x))});
}

// Buttons.

void UFRunMapPage::OnClickVoice() {
  const bool isMember = Data<UnionData>().identity == msg::UnionPlayerType::UNION_MEMBER;
  // The limit binds plain members alone, and only while the table sets it to 1.
  if (TableConfig::isVoiceIdendityLimit == 1 && isMember) return Tip(T("ufSignLimitIdenti"));
  GameSettings().ufFreeSpeak = !GameSettings().ufFreeSpeak;
  EventManager::TriggerEvent(CommonEvent::ON_UFMicState);
  GameSettingData::SaveToLocal();
  SetVocieIcon();
}

void UFRunMapPage::OnUFRecord() {
  // The flag is cleared in the controller as well, so InitInfo keeps the button hidden on a later
  // opening unless the flag is set again.
  videoParent.SetActive(Fight().hasLastBattle = false);
  FightReplayManager::Instance().RequestUnionSeaFight();
}

void UFRunMapPage::OnAutoAI() { Fight().SendCSUSFPlayerBot(); }

void UFRunMapPage::OnFindSelf() {
  if (auto* camera = CameraGuster::Instacne()) camera->SetCameraFollowPosition();
}

void UFRunMapPage::OnCameraChange() {
  if (auto* camera = CameraGuster::Instacne()) camera->ControlBySlide = !camera->ControlBySlide;
}

// Two, four, one and again.
void UFRunMapPage::OnSpeedClick() {
  constexpr int most = 4;
  int& speed = Fight().replaySpeed;
  speed = speed < most ? speed * 2 : 1;
  HurryReplay();
}

void UFRunMapPage::HurryReplay() {
  replaySpeedLab = fmt::format("x{}", Fight().replaySpeed);
  TheClock().scale = static_cast<float>(Fight().replaySpeed);
}
