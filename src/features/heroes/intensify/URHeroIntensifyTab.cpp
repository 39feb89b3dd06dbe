/*
 * Drives the growth tab and builds the info that its panels share. Choosing a hero blanks
 * curIntensifyInfo, hides both panels and asks the server; the reply fills the info, and
 * RefreshTabUI picks the panel. An upgrade reply first updates the hero, then OnStarUpRefresh
 * compares the new info with the old, and only after that is the old one replaced.
 */
#include "features/heroes/intensify/URHeroIntensifyTab.h"

#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "features/heroes/UIFormationPage.h"
#include "network/Talk.h"
#include "protocol/equipment.h"
#include "queries/URHeroIntensifyBlo.h"
#include "ui/red_points/RedPointCheckMethod.h"

static Class<URHeroIntensifyTab> urHeroIntensifyTabEntry{"URHeroIntensifyTab"};

URHeroIntensifyInfo URHeroIntensifyInfo::Of(int heroId, const msg::URHeroIntensifyUnitItem& state,
                                            const std::vector<msg::Ref<msg::PropValue>>& gains) {
  URHeroIntensifyInfo info{.heroGuid = state.heroGuid, .heroID = heroId, .star = state.star, .phase = state.phase};
  for (const auto& gain : gains) info.heroProps.push_back({gain->propId, ToInt(gain->propValue)});
  return info;
}

// A property that is not among the gains counts as 0.
int URHeroIntensifyInfo::GainOf(int property) const {
  return FieldOr(Find(heroProps, &URHeroPropData::heroProp, property), &URHeroPropData::propNum, 0);
}

bool URHeroIntensifyTab::IsHeroCanIntensify(int heroId) {
  const auto hero = Role().GetHeroData(heroId);
  if (!hero || hero->heroQuality != msg::HeroQuality::ultrarare || URHeroIntensifyBlo::IsMaxLv(heroId, hero->star))
    return false;
  const auto [items, coins] = URHeroIntensifyBlo::GetHeroToNextPhaseItemCost(heroId, hero->star, hero->urPhase);
  const auto isHeld = [](const auto& price) { return Root().GetItemCountById(price->id, price->type) >= price->num; };
  // Without a coin price the answer is no, even if all items are held; an empty item list is no
  // obstacle.
  return coins && isHeld(coins) && std::ranges::all_of(items, isHeld);
}

void URHeroIntensifyTab::OnShowTab() {
  UIFormationTab::OnShowTab();
  // Both handlers are registered before the request goes out, so that its reply finds them.
  On(&URHeroIntensifyTab::SCGetURHeroIntensifyInfo);
  On(&URHeroIntensifyTab::SCURHeroIntensifyUpgrade);
  hero = ChosenHero();
  SendGetServerDataMsg();
}

// Whoever comes back after a refusal is told after all.
void URHeroIntensifyTab::ReShowTab() {
  // A blank info has guid 0, which differs from the hero's, so the state is asked for again,
  // though not while a request is still running.
  if (hero && asking.Done() && curIntensifyInfo.heroGuid != hero->heroGuid) SendGetServerDataMsg();
}

void URHeroIntensifyTab::SwitchHero(const std::shared_ptr<HeroData>& next) {
  // A hero of another quality is ignored, and the tab stays with the one it has.
  if (!next || next == hero || next->heroQuality != msg::HeroQuality::ultrarare) return;
  hero = next;
  SendGetServerDataMsg();
}

void URHeroIntensifyTab::SendGetServerDataMsg() {
  // Guid 0 marks that no state has come yet; ReShowTab and OnStarUpRefresh depend on it.
  curIntensifyInfo = {};
  StarLevelPanel.SetActive(false);
  FullStarsPanel.SetActive(false);
  if (hero) asking = Run(AskForState());
}

Routine URHeroIntensifyTab::AskForState() { co_await Ask(msg::CSGetURHeroIntensifyInfo{.heroGuid = hero->heroGuid}); }

// A reply may still be about the hero before.
void URHeroIntensifyTab::SCGetURHeroIntensifyInfo(const msg::SCGetURHeroIntensifyInfo& reply) {
  if (!hero || !reply.heroInfo || reply.heroInfo->heroGuid != hero->heroGuid) return;
  curIntensifyInfo = URHeroIntensifyInfo::Of(hero->heroId, *reply.heroInfo, reply.heroProps);
  RefreshTabUI(curIntensifyInfo);
}

void URHeroIntensifyTab::SCURHeroIntensifyUpgrade(const msg::SCURHeroIntensifyUpgrade& reply) {
  if (!hero || !reply.heroInfo || reply.heroInfo->heroGuid != hero->heroGuid) return;
  const auto info = URHeroIntensifyInfo::Of(hero->heroId, *reply.heroInfo, reply.heroProps);
  hero->StarGrowth(info.star);
  hero->SetHeroUrPhase(info.phase);
  // This has to run before the assignment below, as it reads the old star and gains from
  // curIntensifyInfo.
  OnStarUpRefresh(info);
  curIntensifyInfo = info;
  RedPointCheckMethod::CheckHeroIntensifyRedPoint();
}

void URHeroIntensifyTab::RefreshTabUI(const URHeroIntensifyInfo& info) {
  const bool isFull = URHeroIntensifyBlo::IsMaxLv(info.heroID, info.star);
  StarLevelPanel.SetActive(!isFull);
  FullStarsPanel.SetActive(isFull);
  if (isFull) {
    FullStarsPanel->Init(info);
  } else {
    StarLevelPanel->Init(info);
  }
}

// A new star is celebrated with what the step had promised.
void URHeroIntensifyTab::OnStarUpRefresh(const URHeroIntensifyInfo& info) {
  const bool isNewStar = info.star > curIntensifyInfo.star;
  // Another phase within the same star, such as 1 to 2, is only animated, provided the step panel
  // is showing; otherwise the tab is filled afresh.
  if (!isNewStar && StarLevelPanel->node.Active()) return StarLevelPanel->PlayLevelUpAnim(info);
  RefreshTabUI(info);
  // A blank info has star 0, so any star would look new beside it. Without the guid test the page
  // would open with an empty list of gains.
  if (!isNewStar || curIntensifyInfo.heroGuid == 0) return;
  URHeroIntensifyInfo reached = info;
  reached.heroProps = curIntensifyInfo.heroProps;
  OpenPage("UILevelStarPage", reached);
  if (auto* screen = Screen()) screen->RefreshSelfPanelSlot();
}
