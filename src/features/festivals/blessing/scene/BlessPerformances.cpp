/*
 * Plays the scenes around a blessing tree as coroutines: a player stoops, a bar runs, effects
 * play, boxes rise or open, and rewards are shown at the end. The public entry points pick a
 * routine and hand it the festival's scene data. Since a home land can be left during a wait,
 * routines hold handles and copies, and test a handle again before using it after a wait. Stooping
 * and Busy tie the pose and the joystick to a scope, so that each way out of a routine undoes
 * them.
 */
#include "features/festivals/blessing/scene/BlessPerformances.h"

#include "common/Controls.h"
#include "common/Sounds.h"
#include "data/player/PlayerData.h"
#include "engine/animation/Animator.h"
#include "features/festivals/blessing/BlessNetDataManager.h"
#include "features/festivals/blessing/scene/BlessSceneDataRoot.h"
#include "features/festivals/blessing/scene/SpringFestivalAwardModel.h"
#include "features/festivals/blessing/SpringFestivalBlessingStateChange.h"
#include "features/home_land/HomeLandData.h"
#include "features/rewards/GetPageParam.h"
#include "framework/core/Singleton_Enjin.h"
#include "framework/effects/CommonEffectManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/states/States.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

namespace {
using Scene = Handle<BlessSceneDataRoot>;

BlessNetDataManager& Festival() { return BlessNetDataManager::Instance(); }
void Play(Routine performance) { CoroutineManager::Instance().Run(std::move(performance)); }

void PlayEffect(CommonEffectResId effect, Node& place) {
  CommonEffectManager::Instance().PlayEffectImmediate(effect, &place);
}

void ShowRewards(const ItemList& rewards) {
  OpenPage("ActivityGetPage",
           GetPageParam{.type = GetPageType::TurnGetItem, .rewardList = rewards, .combineItems = false});
}

// The direction is the vector from the player to the tree, so it has to be taken again whenever
// the player has moved.
void FaceTree(Player& player) { player.SetDirection(BlessNetDataManager::worldPosTree - player.Position()); }

// Somebody stoops over the roots, until this ends.
class Stooping {
 public:
  // A null player is accepted and then nothing is posed, so callers needn't test for one.
  explicit Stooping(Player* player) : player(player) {
    if (!player) return;
    const auto pose = std::make_shared<PickStateData>();
    pose->pickType = PickType::OnlyAnim;
    player->AddState(PostureState_Pick, pose);
  }
  ~Stooping() {
    // The handle is tested anew, since the player may have left the scene while the routine
    // waited.
    if (player) player->AddState(PostureState_Idle);
  }
  // A copy would send the player back to idle when the first of the two ends, while the other
  // still runs.
  Stooping(const Stooping&) = delete;

 private:
  Handle<Player> player;
};

// The player does so, with a bar that tells how long, and goes nowhere meanwhile.
class Busy {
 public:
  // The stooping member is built before this body and destroyed after the destructor's body, so
  // the joystick works again just before the player stands up.
  Busy(const std::string& title, float seconds) : stooping(GamePlayerManager::Instance().PlayerObj) {
    MessageBoxManager::CreateCommonSliderBox(title, seconds, &PageManager::Instance().node);
    CommonMethod::SetJoystickEnable(false);
  }
  ~Busy() { CommonMethod::SetJoystickEnable(true); }
  Busy(const Busy&) = delete;

 private:
  Stooping stooping;
};

Player* PlayerInScene(int64_t playerId) { return GamePlayerManager::Instance().FindObject(playerId); }

// Looks only under the first child, which is where LoadRewardBox puts the box. A place without
// children has no box and gives null.
Animator* BoxAnimator(const Node& place) {
  return place.Children().empty() ? nullptr : place.Children().front()->GetBelow<Animator>(true);
}

// Takes its handles by value, because the routine outlives the call that starts it. The delay is
// read before the wait; afterwards only the place is needed, and it is tested again.
Routine BoxRises(Scene scene, Handle<Node> place) {
  place->SetActive(true);
  if (Animator* box = BoxAnimator(*place)) box->Play("floata");
  co_await Seconds(scene->boxBorthEffectDelayTime);
  if (place) PlayEffect(CommonEffectResId::Bless_UI_Box_Down_Effect, *place);
}

// Takes a snapshot of the places that are active now, so a box that rises later is not among those
// opened.
std::vector<Handle<Node>> ShownBoxes(const BlessSceneDataRoot& scene) {
  std::vector<Handle<Node>> shown;
  for (Node* place : scene.BoxArrayPos) {
    if (place->Active()) shown.emplace_back(*place);
  }
  return shown;
}

Routine OpenBoxes(Scene scene, std::vector<Handle<Node>> places) {
  for (const auto& place : places) {
    if (Animator* box = BoxAnimator(*place)) {
      box->Play("show");
    } else {
      // A box without an animator still gets its effect and is still hidden below.
      Log::Error("box no animator");
    }
    PlayEffect(CommonEffectResId::Bless_Scene_OpenBox_Effect, *place);
  }
  co_await Seconds(scene->openBoxShowEffect2RewardTime);
  for (const auto& place : places) {
    // A place may have gone during the wait, hence the test here that the first loop doesn't need.
    if (place) place->SetActive(false);
  }
}

// Turns the player to the tree, runs the bar, then lets the boxes rise one after another. With the
// default times and three boxes the player is held for 2 + 3 * 1 = 5 seconds, though the bar
// itself takes only 2.
Routine BlessOwnTree(Scene scene) {
  if (Player* host = GamePlayerManager::Instance().PlayerObj) FaceTree(*host);
  SpringFestivalBlessingStateChange::BlessPages2Homeland();
  Festival().GotBoxAwardAsOwner = false;  // they wait also for who is called away before they rise
  {
    // This scope lasts until the last box has started to rise, and a co_return from inside it
    // gives the joystick back too.
    const Busy busy(std::string(TableConfig::BlessSliderText), scene->blessSliderTime);
    co_await Seconds(scene->blessSliderTime);
    if (!scene) co_return;
    PlayEffect(CommonEffectResId::Bless_Scene_Effect, *scene->TreeRoot);
    CommonMethod::PlayUIAudio(std::string(TableConfig::blessYHVoiceName));
    // The conditions are read again after each wait, because the scene may go and OpenOwnBox sets
    // _SCBless to null. Either one ends the loop.
    for (int i = 0; scene && Festival()._SCBless && i < Festival()._SCBless->rewardNum; ++i) {
      // The server's number may exceed the places: a rewardNum of 7 with five places raises five
      // boxes.
      if (i >= scene->BoxArrayPos.Count()) break;
      // Each rise runs on its own, so the pause between boxes doesn't depend on how long a rise
      // takes.
      Play(BoxRises(scene, scene->BoxArrayPos[i]));
      co_await Seconds(scene->blessShowBoxBorthTime);
    }
  }
}

Routine OpenOwnBox(Scene scene, ItemList rewards) {
  // The tapped box is copied at the start, since a later tap would replace the shared handle
  // during the waits.
  const Handle<Node> clicked = SpringFestivalAwardModel::boxAwardClicked;
  Festival().HideRewardBox();
  // Made active again after HideRewardBox, so that the tapped box can be seen opening.
  if (clicked) clicked->SetActive(true);
  {
    const Busy busy(T("blessGettingBoReward"), scene->openBoxWaitSliderTime);
    co_await Seconds(scene->openBoxWaitSliderTime);
    if (scene && clicked) co_await OpenBoxes(scene, {clicked});
  }
  // Stands outside the test of the scene, so the rewards are shown even if the scene went away
  // during the bar.
  ShowRewards(rewards);
  // Cleared last: BlessOwnTree reads it to know how many boxes should rise.
  Festival()._SCBless = nullptr;
}

Routine OpenBoxesOfOthers(Scene scene, ItemList rewards) {
  {
    const Busy busy(T("blessGettingBoReward"), scene->openBoxWaitSliderTime);
    co_await Seconds(scene->openBoxWaitSliderTime);
    // The boxes are gathered after the bar, so those that rose while it ran are opened as well.
    if (scene) co_await OpenBoxes(scene, ShownBoxes(*scene));
  }
  ShowRewards(rewards);
}

Routine WaterTree(Scene scene, ItemList rewards) {
  if (Player* host = GamePlayerManager::Instance().PlayerObj) FaceTree(*host);
  {
    const Busy busy(std::string(TableConfig::BlessWaterText), scene->blessOtherSliderTime);
    PlayEffect(CommonEffectResId::Bless_Scene_BlessOther_Light_Effect, *scene->blessWaterLightEffectRoot);
    CommonMethod::PlayUIAudio(std::string(TableConfig::blessYHVoiceName));
    // Nothing after this wait touches the scene, so it isn't tested again.
    co_await Seconds(scene->blessOtherSliderTime);
  }
  // An empty list of rewards selects the tip blessReachMax, and then no reward page opens.
  GlobalLazyMessageManager::Instance().CreateGlobalPopTip(rewards.empty() ? "blessReachMax" : "blessWaterSuccess");
  if (!rewards.empty()) ShowRewards(rewards);
}

// The reference is used only before the wait; from then on Stooping holds the player by a handle.
// There is no Busy here, because another player's watering must not lock this player's joystick.
Routine SeeSomeoneWater(Player& player, float seconds) {
  FaceTree(player);
  const Stooping stooping(&player);
  co_await Seconds(seconds);
}

// The scene may be none from the start: the owner still stoops for two seconds, and only the
// effects are left out. That is why the time is a constant here and not a setting of the scene.
// Just the first box rises, whatever the number of rewards.
Routine SeeOwnerBless(Player& owner, Scene scene) {
  constexpr float seconds = 2;
  co_await SeeSomeoneWater(owner, seconds);
  if (!scene) co_return;
  PlayEffect(CommonEffectResId::Bless_Scene_Effect, *scene->TreeRoot);
  if (scene->BoxArrayPos.Count() > 0) Play(BoxRises(scene, scene->BoxArrayPos[0]));
}
}

// Without the festival's objects there is nothing to see, but the rewards are the player's all the same.

void EffectOnBlessSuccess::BeginEffect() {
  const auto& scene = Festival().blessSceneData;
  if (scene) {
    Play(BlessOwnTree(scene));
  } else {
    // BlessOwnTree makes this same change of state itself, so it is made once on either path.
    SpringFestivalBlessingStateChange::BlessPages2Homeland();
  }
}

void OwnerEyeOnClickBoxAward::OnClickBox(const msg::SCGetBlessReward& data) {
  const auto& scene = Festival().blessSceneData;
  if (scene) {
    Play(OpenOwnBox(scene, data.rewards));
  } else {
    ShowRewards(data.rewards);
  }
}

void VisitorEyeOnClickBoxAward::OnClickBox(const msg::SCGetBlessTreeReward& data) {
  const auto& scene = Festival().blessSceneData;
  if (scene) {
    Play(OpenBoxesOfOthers(scene, data.rewards));
  } else {
    ShowRewards(data.rewards);
  }
}

void VisitorEyeOnSomeoneWater::OnSelfWater(const msg::SCBlessWater& water) {
  const auto& scene = Festival().blessSceneData;
  if (scene) Play(WaterTree(scene, water.rewards));
}

void SomeoneWaters::OnWater(const msg::SCBlessWater& water) {
  const auto& festival = Festival();
  Player* player = PlayerInScene(water.waterId);
  // Both are needed: the scene gives the duration, and the player may not be found in this scene.
  if (festival.blessSceneData && player) {
    Play(SeeSomeoneWater(*player, festival.blessSceneData->blessOtherSliderTime));
  }
}

void VisitorOnBless::OnBless() {
  // The owner is looked up by the home land being viewed; if they aren't found, nothing plays.
  Player* owner = PlayerInScene(HomeLandData::Instance().Viewed().OwnerId());
  if (owner) Play(SeeOwnerBless(*owner, Festival().blessSceneData));
}
