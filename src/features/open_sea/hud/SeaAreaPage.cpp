/*
 * Drives the page shown while sailing. DoOpen registers for events and fills the page from the
 * voyage, ship and player data; after that, events update single parts, while OnFrame handles what
 * changes continuously: the camera offset, the low hit point alarm and the cannon's reach. Presses
 * mostly send a request to the server, and cooldowns start only when a skill state event comes
 * back. Leaving and travelling go through a countdown.
 */
#include "features/open_sea/hud/SeaAreaPage.h"

#include "base/Clock.h"
#include "common/Controls.h"
#include "common/Walks.h"
#include "data/Events.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "features/chat/ChannelChatPageParam.h"
#include "features/open_sea/Events.h"
#include "features/open_sea/KraPlayerData.h"
#include "features/open_sea/SeaAreaNet.h"
#include "features/open_sea/windows/WindowArgs.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/scene.h"
#include "queries/KraPlaceHangUpBlo.h"
#include "queries/TableShipBlo.h"
#include "render/cameras/CameraController.h"
#include "scene/Events.h"
#include "scene/objects/GameKraPlayerManager.h"
#include "scene/SceneNames.h"
#include "startup/loading/CountDown.h"
#include "tables/TableConfig.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/SubContentTabPage.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/red_points/RedPointComponent.h"
#include "ui/widgets/Spawn.h"

static const PageClass<SeaAreaPage> seaAreaPageEntry{"SeaAreaPage", ScenePage};

namespace {
constexpr int fuelIsGone = 210, sailsAreReady = 211, gunsAreReady = 212;
constexpr Vec3 normalOffset{20, 19, -12}, speedUpOffset{29, 26, -12};  // of the camera

KraPlayerData& Voyage() { return KraPlayerData::Instance(); }
KraPlayer* OwnShip() { return GameKraPlayerManager::Instance().PlayerObj; }
std::shared_ptr<ShipData> OwnShipData() { return Role().GetShipDataByGuid(Voyage().CurrentShipGuid); }
void PopTip(const char* key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(key); }
// A missing skill counts as id 0.
int SkillOf(const msg::Ref<msg::ASkillInfo>& skill) { return skill ? +skill->skillDictId : 0; }

void ShowCooling(KraSkillButton& button, const msg::Ref<msg::ASkillInfo>& skill) {
  const auto ready = Voyage().readyAt.find(SkillOf(skill));
  // Readiness is kept as a moment on the real clock: ready at 105 and now 102.5 gives a cooldown
  // of 2500 milliseconds. This lets a reopened page pick up a running cooldown, with the veil
  // starting at full size for the remainder.
  const double left = ready == Voyage().readyAt.end() ? 0 : ready->second - TheClock().Real();
  if (left > 0) button.CoolDown(static_cast<int>(left * 1000));
}

void Travel(int milliseconds, Callback<void()> then) {
  // Without a countdown instance nothing happens, and the follow-up is not run.
  if (auto* countDown = CountDown::Instance())
    countDown->Begin({.type = msg::CountDownType::TRANSFER_SCENE,
                      .timeMillis = milliseconds,
                      .showMask = true,
                      .onFinishCallback = std::move(then)});
}
}

void SeaAreaPage::OnCreate() {
  PinRedPoint(seaHangBtn->node, msg::RedPointType::KRA_PLACE_BOT_AWARD);
  cannon->readyEffect = gunsAreReady;
  cannon->use = {this, &SeaAreaPage::FireCannon};
  cannon->hold = [](bool isHeld) {
    if (KraPlayer* ship = OwnShip()) ship->CannonAttackRange(isHeld);
  };
  acceler->readyEffect = sailsAreReady;
  acceler->use = {this, &SeaAreaPage::SpeedUp};
  // The fight banners switch themselves off when their fade has finished.
  inFightAlpha->AddOnFinished([this] { inFightPos.SetActive(false); });
  outFightAlpha->AddOnFinished([this] { outFightPos.SetActive(false); });
}

void SeaAreaPage::DoOpen() {
  QXPage::DoOpen();
  Register();
  UpdatePageData();
  leftBar->Show();
  ChangeSpeed(OwnShip() && OwnShip()->IsSpedUp());
  ShowCooling(*cannon, Voyage().Cannonade);
  ShowCooling(*acceler, Voyage().Accelerate);
  // The next energy update then sets a new baseline instead of comparing with the last time the
  // page was open.
  lastTimeRecordEnergy.reset();
  // Taken over silently, so a fight already under way is not announced as new.
  isCurInFight = Voyage().isInFight;
  inFightPos.SetActive(false);
  outFightPos.SetActive(false);
  if (ConfigPanel) ConfigPanel->Hide();
}

void SeaAreaPage::DoClose(bool immediately) {
  leftBar->Hide();
  QXPage::DoClose(immediately);
}

void SeaAreaPage::Register() {
  using namespace CommonEvent;
  On(ON_SA_SKILLSTATECHANGE, &SeaAreaPage::SkillStateChange);
  On(ON_SA_UPDATE_ENERGY, &SeaAreaPage::UpdateEnergy);
  On(ON_SA_UPDATE_HP, [this](int hp) { hpBar->SetProgress(static_cast<float>(hp) / 100); });
  On(ON_SA_UPDATE_MAIN, &SeaAreaPage::UpdatePageData);
  On(ON_CoinDataChange, &SeaAreaPage::UpdateVitality);
  On(ON_SA_SPEED_UP_BEGIN, [this] { ChangeSpeed(true); });
  On(ON_SA_SPEED_UP_END, [this] { ChangeSpeed(false); });
  On(ON_SHIP_REFRESH_DATA, [this](int64_t guid) {
    // Other ships of the player may be refreshed too; the level shown is that of the current one.
    if (guid == Voyage().CurrentShipGuid) UpdateLevel();
  });
  On(ON_SA_SYNC_STATE, &SeaAreaPage::OnSyncHostPlayerState);
  // Set without a banner: a later sync that says "not in fight" is then no change and announces
  // nothing.
  On(ON_SA_HOST_PLAYER_DEATH, [this] { isCurInFight = false; });
  On(ON_SA_CHANGESHIP_STATE, [this] { changeShipBtn.SetActive(Voyage().CanChangeShip); });
  On(ON_SA_HOST_PLAYER_NAME_CHANGED, [this](const std::string& name) { playerName = name; });
}

// The ship.

void SeaAreaPage::UpdatePageData() {
  // Without a ship in the scene the icon and hit points keep their last state; the rest is filled
  // from player data.
  if (const KraPlayer* ship = OwnShip()) {
    if (const auto* row = TableShipBlo::GetTableShip(ship->shipId)) {
      ShowPicture(*shipIcon, TextureType::SHIP, row->shipIcon);
    }
    hpBar->SetProgress(static_cast<float>(ship->actorInfo.hp) / 100, true);
  }
  playerName = Me().playerName;
  UpdateVitality();
  UpdateLevel();
  const auto ship = OwnShipData();
  const int left = Voyage().energyInfo ? +Voyage().energyInfo->leftEnergy : 0;
  energyText = fmt::format("{}L/{}L", left, ship ? ship->GetShipPropStr(msg::ShipPropEnum::A_WAREHOUSH) : 0);
  ShowEnergyEmpty(left < 1);
  changeShipBtn.SetActive(Voyage().CanChangeShip);
}

void SeaAreaPage::UpdateLevel() {
  // Levels are stored from 0 and shown from 1.
  if (const auto ship = OwnShipData()) shipLevel = ship->level + 1;
}

void SeaAreaPage::UpdateVitality() {
  const int64_t left = Coins().GetCoin(msg::ItemBaseType::KRA_ENERGY);
  const int most = TableConfig::kraEnergyInitialValue;
  vitalityNum = T("KraVitalityNumFormat", left, most);
  // A maximum of 0 gives an empty bar instead of a division by zero.
  vitality = most > 0 ? static_cast<float>(left) / static_cast<float>(most) : 0;
}

// Small losses add up until they are worth a hint.
void SeaAreaPage::UpdateEnergy() {
  const auto& fuel = Voyage().energyInfo;
  if (!fuel) return;
  const int left = fuel->leftEnergy;
  energyText = fmt::format("{}L/{}L", left, int{fuel->maxEnergy});
  ShowEnergyEmpty(left < 1);
  // The first update compares the value with itself, so there is no drop.
  const int before = lastTimeRecordEnergy.value_or(left);
  const bool hasDropped = static_cast<float>(before - left) >= TableConfig::saEnergyCountDown;
  // The second test matters for a threshold of 0, where an unchanged value would otherwise count
  // as a drop.
  if (hasDropped && before > left) {
    energyAnim->ResetToBeginning();
    energyAnim->PlayForward();
  }
  // The baseline moves down only after a hint. With a threshold of 5, going from 100 to 98 keeps
  // 100, and reaching 95 plays the hint and makes 95 the baseline. Refuelling raises it at once.
  lastTimeRecordEnergy = hasDropped ? left : std::max(before, left);
}

void SeaAreaPage::ShowEnergyEmpty(bool isEmpty) {
  energyEffectAnchor.SetActive(isEmpty);
  // Made once and kept; afterwards switching its anchor on and off shows and hides it.
  if (isEmpty && !energyEmptyEffect)
    energyEmptyEffect = UIEffectManager::PlayEffectImmediate(fuelIsGone, energyEffectAnchor);
}

void SeaAreaPage::SkillStateChange(const msg::SCUseSkill& use) {
  if (use.skillDictId == SkillOf(Voyage().Accelerate)) {
    // The time left comes from the server's message, in milliseconds.
    acceler->CoolDown(use.cdLeft);
  } else if (use.skillDictId == SkillOf(Voyage().Cannonade)) {
    cannon->CoolDown(use.cdLeft);
  }
}

void SeaAreaPage::OnSyncHostPlayerState(bool inFight) {
  const auto announce = [](UGUITweenPosition& place, UGUITweenAlpha& alpha, bool isSo) {
    // The banner of the opposite state is switched off at once, even in the middle of its fade.
    place.node.SetActive(isSo);
    if (!isSo) return;
    for (Tweener* tween : {static_cast<Tweener*>(&place), static_cast<Tweener*>(&alpha)}) {
      tween->ResetToBeginning();
      tween->PlayForward();
    }
  };
  // Syncs that repeat the known state announce nothing.
  if (std::exchange(isCurInFight, inFight) != inFight) {
    announce(*inFightPos, *inFightAlpha, inFight);
    announce(*outFightPos, *outFightAlpha, !inFight);
  }
  auto* countDown = CountDown::Instance();
  // A fight stops a running countdown, such as the one for returning, and this is tested on every
  // sync, not just on a change.
  if (inFight && countDown) countDown->BreakCountDown();
}

// Every moment.

void SeaAreaPage::OnFrame() {
  UpdateCameraController();
  CheckHp();
  CheckCannonRange();
}

void SeaAreaPage::CheckHp() {
  const float hp = hpBar->Progress();
  // 0 is left out: a ship with no hit points is past warning. 0.19 raises the alarm, 0.2 does not.
  const bool isSinking = 0 < hp && hp < 0.2f;
  if (hpLessParent->Active() != isSinking) hpLessParent.SetActive(isSinking);
  // The effect is created at the first alarm only; later alarms just switch its parent on again.
  if (!isSinking || std::exchange(hasHpLessEffect, true)) return;
  CommonEffectManager::Instance().PlayEffectImmediate(
      CommonEffectResId::UnionSeaFight_PlayerDying, hpLessParent, [](Node* made) { made->rect->Stretch(); }, {}, true);
}

void SeaAreaPage::CheckCannonRange() {
  const auto& target = Voyage().attackTarget;
  const KraPlayer* ship = OwnShip();
  // With no target, ship or cannon there is nothing to measure, so the red mask must go.
  if (!target || !ship || !Voyage().Cannonade) return cannon->SetOutOfReach(false);
  const float reach = Voyage().Cannonade->releaseDistance, distance = target->GroundDistanceTo(ship->Position());
  // Between the reach and the reach plus the increment the target is kept but masked red. With 30
  // and 10, a target at 35 is masked, and one at 41 is dropped and the mask removed.
  const bool isLost = distance > reach + TableConfig::kraChoseRangeIncrement;
  cannon->SetOutOfReach(distance > reach && !isLost);
  if (isLost) Voyage().ClearAttackTarget();
}

// A change on the way begins from where the camera is.
void SeaAreaPage::ChangeSpeed(bool isUp) {
  // The progress is read back from the x offset: 24.5 lies halfway between 20 and 29 and gives
  // 0.5. Setting it to 0 or 1 instead would make the camera jump when speed changes midway.
  if (const auto* camera = CameraController::Instance())
    lerpValue = Clamp01((camera->ParrentOffset->x - normalOffset.x) / (speedUpOffset.x - normalOffset.x));
  isInSpeedUp = isUp;
}

void SeaAreaPage::UpdateCameraController() {
  constexpr float changeDurationTime = 1;
  const float goal = isInSpeedUp ? 1 : 0;
  // The exact comparison works because Clamp01 ends on precisely 0 or 1. Once there, the offset is
  // left alone, which lets PullInCamera move it.
  if (lerpValue == goal) return;
  // A full change takes one second, and one begun at 0.5 takes half of that.
  const float step = TheClock().delta / changeDurationTime;
  lerpValue = Clamp01(lerpValue + (isInSpeedUp ? step : -step));
  if (auto* camera = CameraController::Instance()) camera->ParrentOffset = Lerp(normalOffset, speedUpOffset, lerpValue);
}

// What the player does.

// Whom the player has chosen stays the target, as long as the cannon reaches them.
void SeaAreaPage::FireCannon() {
  const KraPlayer* ship = OwnShip();
  const auto& skill = Voyage().Cannonade;
  const auto isInReach = [&](const KraMonster& target) {
    return ship && skill && target.GroundDistanceTo(ship->Position()) <= skill->releaseDistance;
  };
  const KraMonster* target = Voyage().attackTarget;
  // A dead, invincible or distant choice is replaced by whatever GetAttackTarget offers, which may
  // be nothing.
  if (!target || target->isDead() || target->invincible || !isInReach(*target)) target = Voyage().GetAttackTarget();
  if (!target) return PopTip("SA_NoTarget");
  // The replacement is tested as well, and one out of reach sends nothing. The test also makes
  // sure that the skill exists before it is read.
  if (isInReach(*target)) Tell(msg::CSUseSkill{.skillDictId = skill->skillDictId, .targetUid = target->GUID});
}

void SeaAreaPage::SpeedUp() {
  if (const auto& skill = Voyage().Accelerate) Tell(msg::CSUseSkill{.skillDictId = skill->skillDictId});
}

void SeaAreaPage::ChangeTarget() { Voyage().ChangeAttackTarget(); }

void SeaAreaPage::OnReturnBtn() {
  if (Voyage().isInFight) return PopTip("SeaAreaInFightTip");
  // The page may be gone when the countdown ends, hence the handle. What HoldPlayer returned is
  // captured so that it lives as long as the callback.
  const auto back = [page = Handle(this), standing = CommonMethod::HoldPlayer()] {
    if (page) page->Return();
  };
  Travel(TableConfig::kraReturnCD, back);
}

void SeaAreaPage::Return() {
  CommonMethod::StopTaskAutomation();
  GameObjManager::HostPlayerStopMovement();
  // The coroutine starts with a wait of its own, so the request below does not wait for the
  // camera.
  Run(PullInCamera());
  Tell(msg::CSKraReturn{});
}

Routine SeaAreaPage::PullInCamera() {
  co_await Seconds(0.5f);
  SeaAreaNet::Instance().AwaitReturn();
  // Held by handle because the camera can disappear between two frames; the loop tests it each
  // time.
  const Handle<CameraController> camera = CameraController::Instance();
  if (!camera) co_return;
  // Fixed before the loop, so the camera moves along one straight line. At 20 units a second for
  // half a second it comes about 10 closer: from the normal offset, some 30 away, to 20.
  const Vec3 away = Normalize(*camera->ParrentOffset);
  constexpr float speed = 20;
  for (float passed = 0; passed < 0.5f && camera; passed += TheClock().delta) {
    camera->ParrentOffset = *camera->ParrentOffset - away * (TheClock().delta * speed);
    co_await NextFrame();
  }
}

void SeaAreaPage::OpenChat() {
  constexpr int positions = 4;
  OpenPage("UIChannelPage", ChannelChatPageParam{.donotShowExpression = positions});
}

void SeaAreaPage::BuyFuel() {
  const auto& fuel = Voyage().energyInfo;
  OpenPage("MessageBoxBuyOil",
           BuyOilParam{.shipGuid = Voyage().CurrentShipGuid, .leftTimes = fuel ? +fuel->leftTimes : 0});
}

void SeaAreaPage::ChangeShip() { OpenPage("UISwitchShipPage"); }
void SeaAreaPage::OpenLog() {
  OpenPage("SailLogPage", SubContentTabPageParam{.tabId = Root().choices.seaAreaHandBookOpenId});
}
void SeaAreaPage::OpenBag() { OpenPage("BagPage"); }

void SeaAreaPage::OpenSettings() {
  // Spawned on first use and kept; DoOpen hides it when the page opens again.
  if (!ConfigPanel)
    ConfigPanel = Spawn<SeaAreaConfigPanel>("restobundle/Pages/PlayerInfoSubPage/SubPage/SeaAreaSettingSubPage", node);
  // Init runs on each opening and starts on the picture tab; a failed spawn is passed over.
  if (ConfigPanel) ConfigPanel->Init(BaseSettingTabPage::Picture);
}

void SeaAreaPage::GoToSeaHang() {
  if (!SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_KraPlace))
    return PopTip("SeaHangNotOpen");
  const auto* chapter = KraPlaceHangUpBlo::GetTableKraPlaceChapterBySceneId(CommonMethod::GetCurrentSceneId());
  // A scene without a chapter or an NPC for it ignores the press.
  if (!chapter || chapter->npcId == 0) return;
  CommonMethod::AutoGoToNpc(chapter->npcId, [] {
    // The countdown of 2.5 seconds begins only after the walk to the NPC, and the event goes out
    // before the page opens.
    Travel(2500, [] {
      EventManager::TriggerEvent(CommonEvent::ON_SA_HANGUP_ENTER_HANGPAGE);
      OpenPage("SeaHangPage");
    });
  });
}
