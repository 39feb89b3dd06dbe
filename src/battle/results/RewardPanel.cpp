/*
 * Shows rewards flying from a chest to their places and then offers the way on. Both SetData
 * methods clear the panel, build one place per reward and start FlyIn, and they may start
 * CloseByItself beside it. A click during the flight swaps FlyIn for LandAll, which puts
 * everything in place at once. NextClick runs the caller's callback; hiding the panel is left to
 * that callback.
 */
#include "battle/results/RewardPanel.h"

#include "battle/BattleManager.h"
#include "battle/Events.h"
#include "battle/results/PopIn.h"
#include "common/ItemCommonMethod.h"
#include "common/Sounds.h"
#include "data/items/ItemLooks.h"
#include "engine/templates/Class.h"
#include "features/bag/ItemTipsPage.h"
#include "features/team/TeamTools.h"
#include "framework/events/EventManager.h"
#include "tables/TableConfig.h"
#include "ui/tweens/UGUITweens.h"

static Class<RewardPanel> rewardPanelEntry{"BattleRewardPanel"};

static ItemList InPiles(const ItemList& rewards, bool isCombined) {
  ItemList piles;
  if (isCombined) {
    ItemCommonMethod::ItemCombine(rewards, piles);
  } else {
    ItemCommonMethod::ItemSplit(rewards, piles);
    // Best quality first, then the larger pile: (quality 4, 10 pieces) comes before (4, 2), and
    // that before (3, 50). Combined piles keep the order ItemCombine gives them.
    std::ranges::stable_sort(piles, std::greater(), [](const auto& pile) {
      return std::pair(CommonMethod::IconParse(pile->id, pile->type).quality, pile->num);
    });
  }
  std::erase_if(piles, [](const auto& pile) { return pile->num < 1; });
  return piles;
}

void RewardPanel::SetData(const ItemList& rewards, bool IsCombine, Callback<void()> whenClosed) {
  clickCall = std::move(whenClosed);
  // A repeated call still replaces the callback, but neither rebuilds the places nor restarts the
  // flight.
  if (std::exchange(once, true)) return;
  Clear();
  for (const auto& pile : InPiles(rewards, IsCombine)) {
    RewardItemInfo& place = prefabIcon.Copy();
    place.node.SetName(text::Of(places.size()));
    place.Init(*pile);
    place.icon->ClickFunc = {this, &RewardPanel::GetDetailItemInfo};
    places.emplace_back(place.node);
    icons.emplace_back(place.icon->node);
  }
  flying = Run(FlyIn(1));
  Run(CloseByItself());
}

void RewardPanel::SetData(const CommonMethod::IconSprites& sprites, Callback<void()> whenClosed, bool autoHide,
                          float duration) {
  const auto made = CommonMethod::CreateCommonIcons(*prefabIcon->GetBelow<CommonIcon>(true), sprites);
  // With no icons made, the panel keeps its earlier contents and callback, and whenClosed is
  // dropped without being called.
  if (made.empty()) return;
  clickCall = std::move(whenClosed);
  Clear();
  for (const auto& icon : made) {
    RewardItemInfo& place = prefabIcon.Copy();
    // The finished icon takes the place of the one copied with the slot. It must move in first,
    // because the old icon is what leads to the parent.
    icon->node.SetParent(place.icon->node.Parent(), Keep::Local);
    DestroyNow(&place.icon->node);
    places.emplace_back(place.node);
    icons.emplace_back(icon->node);
  }
  flying = Run(FlyIn(duration));
  if (autoHide) Run(CloseByItself());
}

void RewardPanel::Clear() {
  // Routines stop before the lists change: FlyIn and LandAll wait in the middle of walking through
  // icons, and would go on with a list that is gone.
  StopAll();
  for (const auto& place : std::exchange(places, {})) DestroyNow(place);
  icons.clear();
  nextObj.SetActive(false);
  ClickBoxShowButton->SetEnabled(false);
  node.SetActive(true);
}

Routine RewardPanel::FlyIn(float duration) {
  for (const auto& icon : icons) icon->SetActive(false);
  CommonMethod::PlayUIAudio("BattleEnd_Chest");
  StampIn(*effectPos);
  co_await Seconds(1);
  // Hurrying is possible only after the chest has landed. From here the icons start 0.15 seconds
  // apart: with four of them at 1, 1.15, 1.3 and 1.45 seconds, and the next button follows at 2.6.
  ClickBoxShowButton->SetEnabled(true);
  for (const auto& icon : icons) {
    Launch(*icon, duration);
    co_await Seconds(0.15f);
  }
  co_await Seconds(1);
  PopIn(nextObj->node);
}

void RewardPanel::Launch(Node& icon, float duration) {
  // The tween works in the coordinates of the icon's parent, so the chest's position is converted
  // to them. The flight ends at the parent's origin, which is the icon's own place.
  const Vec3 chest = icon.Parent()->ToLocal(effectPos->Position());
  constexpr auto method = EaseMethod::EaseOut;
  icon.SetActive(true);
  icon.SetLocalScale(Vec3::one * 0.001f);
  Tweener::Begin<UGUITweenPosition>(icon, chest, Vec3(), duration, 0, method, Tweener::Style::Once);
  Tweener::Begin<UGUITweenScale>(icon, icon.LocalScale(), Vec3::one, duration, 0, method, Tweener::Style::Once);
}

void RewardPanel::ClickShowBox() {
  // Only the first click counts until ResetState; a second one would start the landing over.
  if (std::exchange(rewardState, true)) return;
  // FlyIn must end first, or it would launch icons again that have already landed.
  flying.Stop();
  flying = Run(LandAll());
}

Routine RewardPanel::LandAll() {
  for (const auto& icon : icons) {
    icon->SetActive(true);
    // Ends a flight under way at its target. Icons that never took off get their tweens here and
    // are treated alike.
    icon->GetOrAdd<UGUITweenPosition>().StopAt({});
    icon->GetOrAdd<UGUITweenScale>().StopAt(Vec3::one);
    co_await NextFrame();
  }
  co_await Seconds(0.5f);
  nextObj.SetActive(true);
}

Routine RewardPanel::CloseByItself() {
  const auto& battles = BattleManager::Instance();
  // Outside a battle the panel closes after 3 seconds. In a battle only field copies and sweeps in
  // a team go on unasked, and they do so by an event instead of the callback; other modes wait for
  // the player.
  if (!battles.GetCurResolve()) {
    co_await Seconds(3);
    co_return NextClick();
  }
  const bool isInField = battles.GetFightType() == FightType::FieldPveCopy;
  if (!isInField && !(battles.GetFightType() == FightType::Copy_ReSweep && TeamTools::PlayerIsInTeam())) co_return;
  co_await Seconds(isInField ? 3 : TableConfig::sweepRaidTeamGameResultTime);
  EventManager::TriggerEvent(CommonEvent::On_RewardPanelClickNext);
}

void RewardPanel::NextClick() {
  // The callback is taken out before it runs, so a click and the timer together close the panel
  // just once.
  if (const auto close = std::exchange(clickCall, {})) close();
}

void RewardPanel::ResetState() {
  // Lets the item version of SetData fill the panel again and the chest be hurried again.
  once = rewardState = false;
  nextObj.SetActive(false);
}

void RewardPanel::GetDetailItemInfo(const msg::ItemBase& item) { CommonMethod::ResourseLoadTip(item, node, true); }
