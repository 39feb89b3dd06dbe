/*
 * Drives the tab on which a hero gains a star. Showing the tab or switching heroes empties the
 * choice; tapping a slot opens the card page, whose answer comes back through Choose, which
 * redraws the tab and fills the slots one by one. The button starts Surpass, which pays, asks the
 * server, applies the new star, waits for fresh properties and shows the result. The cards chosen,
 * the need in heroFragData and the two running routines are shared by these steps, so their order
 * matters.
 */
#include "features/heroes/stars/HeroSurpassTab.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "common/Purchase.h"
#include "data/Events.h"
#include "data/player/MoraleData.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerRoleData.h"
#include "engine/nodes/ShownMeanwhile.h"
#include "features/heroes/Events.h"
#include "features/heroes/UIFormationPage.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/common.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableHeroLevelBlo.h"
#include "queries/TableHeroStarGrowthBlo.h"
#include "tables/ItemStrings.h"
#include "ui/effects/FightPowerEffectManager.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/red_points/RedPointCheckMethod.h"

static Class<HeroSurpassTab> heroSurpassTabEntry{"HeroSurpassTab"};

using enum msg::HeroPropEnum;

// What the next star takes: for a hero with 2 stars the need is looked up for star 3.
static HeroFragData CardsFor(const HeroData& hero) {
  const auto* row = TableHeroBlo::GetTableHero(hero.heroId);
  if (!row) return {};
  return {.fragItemId = row->fragItemId,
          .soulItemId = row->soulItemId,
          .soulExchangeFragNum = row->soulExchangeFragNum,
          .needCardNum = TableHeroStarGrowthBlo::GetHeroStarFragCostSoulNum(hero.heroId, hero.star + 1)};
}

// The price of the next star, or 0 when the table has no row for it.
static int GoldFor(const HeroData& hero) {
  const auto* next = TableHeroStarGrowthBlo::GetHeroStarGrowth(hero.heroId, hero.star + 1);
  return next ? CommonMethod::ParseItemBaseOne(next->cost).num : 0;
}

static bool IsOldEnough(const HeroData& hero) {
  return hero.level >= TableHeroStarGrowthBlo::GetStarGrowthLevelLimt(hero.heroId, hero.star + 1);
}

// Needs no open tab, as it reads the hero, gold and bag anew. If a star takes 2 cards of 100, then
// 250 pieces are enough, as they hold two full cards; 199 are not, for the card of 99 doesn't
// count. Without a full card the answer is no, even where needCardNum is 0 or less.
bool HeroSurpassTab::IsHeroCanSurpass(int heroId) {
  const auto hero = Role().GetHeroData(heroId);
  if (!hero || hero->heroQuality == msg::HeroQuality::ultrarare || !IsOldEnough(*hero) ||
      hero->star >= hero->GetMaxStarLevel() || Coins().GetGoldAndMoney() < GoldFor(*hero))
    return false;
  const auto need = CardsFor(*hero);
  const auto full =
      All(HeroSurpassAddMaterial::SelectAllFragCell(need), &FragItemData::count, need.soulExchangeFragNum);
  return !full.empty() && std::ssize(full) >= need.needCardNum;
}

void HeroSurpassTab::OnCreate() {
  for (HeroSurpassAddItemBtn* slot : addBtn) slot->slotBtn->onClick.Add({this, &HeroSurpassTab::OnDisplayAdditional});
}

void HeroSurpassTab::OnShowTab() {
  UIFormationTab::OnShowTab();
  FightPowerEffectManager::Instance().SetEnablePlay(true);
  On(CommonEvent::OnSyncHeroBaseProp, &HeroSurpassTab::OnHeroPropRefresh);
  completePage.SetActive(false);
  controlMask.SetActive(false);
  // Must come before BeginAnew, which redraws the tab for this hero.
  hero = ChosenHero();
  BeginAnew();
}

// Cards that are being chosen are for the hero before.
void HeroSurpassTab::BeginAnew() {
  addMaterialPage.SetActive(false);
  Choose({});
}

void HeroSurpassTab::ReShowTab() {
  // While a star is being gained the redraw is left to Surpass, which does it through Choose.
  if (growth.Done()) RefreshHeroSurpass();
}

void HeroSurpassTab::SwitchHero(const std::shared_ptr<HeroData>& next) {
  // The exchange stores the next hero in either case and compares the one before. The same object
  // coming again keeps the chosen cards.
  if (std::exchange(hero, next) != next) BeginAnew();
}

void HeroSurpassTab::CloseTab() {
  selectedCellDatas.clear();
  UIFormationTab::CloseTab();
}

void HeroSurpassTab::RefreshHeroSurpass() {
  if (!hero) return;
  const int top = hero->GetMaxStarLevel();
  const bool isFullStar = hero->star >= top;
  title = *hero;
  rightStars->SetStar(hero->star + 1, top);
  nextStar.SetActive(!isFullStar);
  fullStarPannel.SetActive(isFullStar);
  CostObj.SetActive(!isFullStar);
  // Set before ShowProperties and ShowSlots, which both read the need from here.
  heroFragData = CardsFor(*hero);
  coinText = GoldFor(*hero);
  needText = T("Surpass_Cards", selectedCellDatas.size(), std::max(heroFragData.needCardNum, 0));
  ShowProperties(isFullStar);
}

// What the next star adds is told once its cards lie ready.
void HeroSurpassTab::ShowProperties(bool isFullStar) {
  const auto* now = TableHeroStarGrowthBlo::GetHeroStarGrowth(hero->heroId, hero->star);
  const auto* next = TableHeroStarGrowthBlo::GetHeroStarGrowth(hero->heroId, hero->star + 1);
  if (!isFullStar && (!now || !next))
    return Tip("Character data is abnormal, unable to read the character data table.");
  // Gains are shown only at the exact number of cards. It also implies that both rows exist, since
  // a missing one has returned above, so the lambda may follow now and next.
  const bool isPaid = !isFullStar && std::ssize(selectedCellDatas) == heroFragData.needCardNum;
  const auto& morale = MoraleData::Instance();
  // With proDecr 20 and maxMorale 100 this is 0.8. At a level factor of 5, a growth that rises
  // from 10 to 12 then gains 2 * 5 * 0.8 = 8, shown as "+8". A maximum of 0 gives no gain instead
  // of a division by zero.
  const double left = morale.maxMorale > 0 ? (100.0 - morale.proDecr) / morale.maxMorale : 0;
  const double factor = FieldOr(TableHeroLevelBlo::GetTableHeroLevel(hero->level), &TableHeroLevel::factor, 0) * left;
  static constexpr std::pair<int, double TableHeroStarGrowth::*> shown[] = {{atk, &TableHeroStarGrowth::atk},
                                                                            {maxHp, &TableHeroStarGrowth::hp},
                                                                            {def, &TableHeroStarGrowth::def},
                                                                            {speed, &TableHeroStarGrowth::speed}};
  props.Show(shown, [&](HeroPropertyRow& row, const auto& each) {
    const auto [property, growth] = each;
    const double gain = isPaid ? (next->*growth - now->*growth) * factor : 0;
    row.Show(property, hero->GetPropertyNum(property),
             isFullStar ? "Max"
             : isPaid   ? fmt::format("+{}", ToInt<int64_t>(gain))
                        : "");
  });
}

// Cards.

void HeroSurpassTab::ShowSlots() {
  // Empties each slot, also those it hides, so that no card of an earlier choice remains when the
  // filling starts.
  for (int i = 0; i < addBtn.Count(); ++i) {
    addBtn[i].node.SetActive(i < heroFragData.needCardNum);
    addBtn[i].Empty();
  }
}

void HeroSurpassTab::OnDisplayAdditional() {
  if (!hero) return;
  if (!IsOldEnough(*hero)) return Log::Info("{} is too young for another star", hero->heroName);
  if (HeroSurpassAddMaterial::SelectAllFragCell(heroFragData).empty())
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("autoadd_notenough");
  // The present choice goes along, so its cards appear ticked when the page opens.
  addMaterialPage->OpenSelectPage(heroFragData, selectedCellDatas, {this, &HeroSurpassTab::Choose});
}

// The redraw comes first because it renews the need by which ShowSlots counts. The old filling is
// stopped before the next one starts, or both would write to the same slots.
void HeroSurpassTab::Choose(const Cards& cards) {
  selectedCellDatas = cards;
  RefreshHeroSurpass();
  ShowSlots();
  filling.Stop();
  filling = Run(DisplayItemEffectOneByOne());
}

Routine HeroSurpassTab::DisplayItemEffectOneByOne() {
  constexpr float secondsApart = 0.05f;
  // The size is read again after each wait, so the loop ends by itself if CloseTab has cleared the
  // cards meanwhile.
  for (int i = 0; i < std::min<int>(addBtn.Count(), static_cast<int>(selectedCellDatas.size())); ++i) {
    const FragItemData& card = selectedCellDatas[i];
    if (card.cellData) addBtn[i].LoadCell(card.cellData->itemId, card.count, card.type);
    co_await Seconds(secondsApart);
  }
}

// The new star.

void HeroSurpassTab::OnHeroSurpassBtn() {
  // A second tap does nothing until the running Surpass has finished.
  if (!hero || !growth.Done()) return;
  // A negative need is refused by itself, since even an empty choice would pass the comparison of
  // sizes.
  if (heroFragData.needCardNum < 0 || std::ssize(selectedCellDatas) < heroFragData.needCardNum)
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("pleaseaddMaterial");
  growth = Run(Surpass(hero));
}

// Holds its own pointer to the hero, so a SwitchHero during the waits doesn't change whose star is
// applied and shown.
Routine HeroSurpassTab::Surpass(std::shared_ptr<HeroData> growing) {
  static constexpr int compared[] = {atk, maxHp, def, cri, anticri, hit, dodge};
  msg::CSHeroStarGrowth request{.heroGuid = growing->heroGuid};
  // Sums pieces, not cards: one card of 100 fragments and one of 100 souls give fragNum 100 and
  // soulNum 100.
  for (const FragItemData& card : selectedCellDatas)
    (card.type == FragType::frag ? request.fragNum : request.soulNum) += card.count;
  // When payment fails nothing is asked, and the chosen cards stay.
  if (!co_await Pay(msg::ItemBaseType::COIN3, GoldFor(*growing))) co_return;
  {
    // Lives until completePage has closed, and ends before SURPASSCOMPLETE_CLOSE is triggered.
    const FightPowerHold hold;
    // Taken before StarGrowth changes the hero, as the page compares old values with new ones.
    const auto before = GrowthComplete::ValuesOf(*growing, compared);
    // Cleared before the request: clearing it after the reply would lose properties that came
    // early, and AwaitProperties would wait out its whole time.
    hasNewProperties = false;
    bool isDone = false;
    {
      const ShownMeanwhile cover(*controlMask);
      const auto reply = co_await Ask(request);
      isDone = reply && reply->heroGuid == growing->heroGuid;
      if (isDone) {
        growing->StarGrowth(reply->heroStarNum);
        co_await AwaitProperties();
      }
    }
    // Empties the choice after a failed request too, and redraws the tab with the hero's present
    // star.
    Choose({});
    if (!isDone) co_return;
    RedPointCheckMethod::CheckHeroSurpassRedPoint();
    if (auto* screen = Screen()) screen->RefreshSelfPanelSlot();
    completePage->OpenCompletePage(*growing, before);
    co_await completePage->Closed();
  }
  EventManager::TriggerEvent(CommonEvent::SURPASSCOMPLETE_CLOSE);
  co_await LeadToPromotion(growing);
}

// They come by themselves, before the reply or after it.
Routine HeroSurpassTab::AwaitProperties() {
  // After 3 seconds without news the result is shown with the values the hero has by then.
  // Unscaled time keeps the limit independent of the game's time scale.
  constexpr double longest = 3;
  const double end = TheClock().unscaledTime + longest;
  co_await Until([this, end] { return hasNewProperties || TheClock().unscaledTime > end; });
}

Routine HeroSurpassTab::LeadToPromotion(std::shared_ptr<HeroData> grown) {
  constexpr float secondsOfWay = 1.8f;
  // Goes on only from the last star, and only if both the hero and the switch allow promotion.
  if (grown->star != grown->GetMaxStarLevel() || !TableHeroBlo::IsOpenPromotion(grown->heroId) ||
      !SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_HeroPromote))
    co_return;
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_SurpassToPromote, particleLocation);
  co_await Seconds(secondsOfWay);
  EventManager::TriggerEvent(CommonEvent::REFRESH_UIFORMATIONPAGE);
}
