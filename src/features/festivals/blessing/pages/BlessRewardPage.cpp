/*
 * Plays the reveal of drawn rewards: one card, or a fan of them, moves to the middle and shrinks
 * away, and then the reward icons fly in one after another. DoOpen resets the page and starts
 * Present, which times the stages by waiting and ends in ShowReward. IconsEnter sets
 * allAnimationIsEnd as its last step, and until then a click on the page does nothing.
 */
#include "features/festivals/blessing/pages/BlessRewardPage.h"

#include "base/Log.h"
#include "common/Sounds.h"
#include "features/bag/ItemTipsPage.h"
#include "features/festivals/blessing/BlessNetDataManager.h"
#include "local_servers/state/Things.h"
#include "ui/tweens/CommonTween.h"

static PageClass<BlessRewardPage> blessRewardPageEntry{"BlessRewardPage", PopUp};

BlessRewardPage::Parameter BlessRewardPage::Sample() { return {.rewards = sample::Rewards(1, 10), .cardNum = 10}; }

void BlessRewardPage::DoOpen() {
  QXPage::DoOpen();
  BlessNetDataManager::Instance().HideRewardBox();
  allAnimationIsEnd = false;
  continueImage.SetActive(false);
  oneCard.SetActive(false);
  if (!Params().Is<Parameter>()) {
    Log::Error("not show data");
    return Close();
  }
  Run(Present(Param<Parameter>()));
}

// The parameter is held by value, since the routine goes on after the call that started it has
// returned.
Routine BlessRewardPage::Present(Parameter drawn) {
  if (drawn.cardNum == 1) {
    oneCard.SetActive(true);
    co_await Seconds(positionScaleTweenDuration_one);
    Vanish(*oneCard);
    CommonMethod::PlayUIAudio("qiyuandanchou");
  } else {
    FanOut(drawn.cardNum);
    co_await Seconds(tweenRotationDuration);
    // Not waited for, so the rewards begin to appear while the cards are still leaving.
    Run(CardsFly());
    CommonMethod::PlayUIAudio("qiyuanshilianchou");
  }
  ShowReward(drawn.rewards);
}

void BlessRewardPage::FanOut(int count) {
  manyCard.Show(std::views::iota(0, std::max(count, 0)), [&](UGUITweenRotation& card, int i) {
    // Angle and time grow in step, so all cards turn at one speed: of 10 cards the first stays
    // put, and the last turns by the whole allAngle in the whole tweenRotationDuration. A single
    // card takes 0, which avoids a division by zero.
    const float part = count > 1 ? static_cast<float>(i) / static_cast<float>(count - 1) : 0;
    const Vec3 from = card.node.LocalEuler();
    Run(CommonTween::DoRotation(card, tweenRotationDuration * part, from, {0, 0, from.z + allAngle * part}));
  });
}

Routine BlessRewardPage::CardsFly() {
  for (const auto& card : manyCard.Shown()) {
    Vanish(card->node);
    co_await Seconds(positionScaleTweenWaitDuration);
  }
}

void BlessRewardPage::Vanish(Node& card) {
  Run(CommonTween::DoMove(card.GetOrAdd<UGUITweenPosition>(), positionScaleTweenDuration, card.LocalPosition(), {}));
  Run(CommonTween::DoScale(card.GetOrAdd<UGUITweenScale>(), positionScaleTweenDuration, Vec3::one, {}));
}

void BlessRewardPage::ShowReward(const ItemList& rewards) {
  constexpr float unseen = 0.001f;
  commonIcon.Show(rewards, [this](CommonIcon& icon, const auto& reward) {
    icon.SetMain(*reward);
    icon.ClickFunc = [this](const msg::ItemBase& chosen) { CommonMethod::ResourseLoadTip(chosen, node, true); };
    // The icon stays active but too small to see until IconsEnter brings it in.
    icon.node.SetLocalScale(Vec3::one * unseen);
  });
  Run(IconsEnter());
}

Routine BlessRewardPage::IconsEnter() {
  co_await NextFrame();  // they have their places then
  const float flight = positionScaleTweenDuration + 0.1f;
  for (const auto& icon : commonIcon.Shown()) {
    auto& way = icon->node.GetOrAdd<UGUITweenPosition>();
    // way.Value() is read before the move starts, so it is the icon's own place, to which it flies
    // from startPos.
    Run(CommonTween::DoMove(way, flight, startPos, way.Value()));
    Run(CommonTween::DoScale(icon->node.GetOrAdd<UGUITweenScale>(), flight, {}, Vec3::one));
    co_await Seconds(positionScaleTweenWaitDuration);
  }
  co_await Seconds(1);
  continueImage.SetActive(true);
  allAnimationIsEnd = true;
}

void BlessRewardPage::OnClickCloseButton() {
  if (allAnimationIsEnd) Close();
}
