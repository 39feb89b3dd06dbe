/*
 * Fills one selectable hero cell and passes a click on its button back to the page that supplied
 * the callback. SetData can run again on the same cell with another hero, so it sets each widget
 * both ways and cancels timed calls before starting new ones. Lent heroes get a remaining-time
 * text instead of level and stars.
 */
#include "features/formations/picker/SwitchHeroCell.h"

#include "data/common/Qualities.h"
#include "data/common/Times.h"
#include "framework/time/ServerTimerTool.h"
#include "tables/TableTextBlo.h"

static Class<SwitchHeroCell> switchHeroCellEntry{"SwitchHeroCell"};
static Class<SwitchHeroCellCombine> switchHeroCellCombineEntry{"SwitchHeroCellCombine"};

void SwitchHeroCell::SetData(Hero heroData, const PickerMode::Offer& offer, Callback<void(Hero)> chosen) {
  hero = std::move(heroData);
  callback = std::move(chosen);
  heroIcon->SetData(std::string(hero->GetHeroIcon()), TextureType::HERO2D,
                    std::string(CommonMethod::GetFrameSpriteName(hero->heroQuality)), "");

  const bool isLent = hero->IsValidDemoHero();
  heroName = std::string(hero->GetHeroName()) + (isLent ? T("demoHeroTip") : "");
  heroLevel.SetActive(!isLent);
  heroLevel = T("lv", hero->level);
  starRoot.SetActive(!isLent && hero->star > 0);
  starRoot = fmt::format("UI_touxiang_0{}", hero->star);
  constexpr std::array<std::string_view, 4> medals{"", "UI_jinsheng_tong", "UI_jinsheng_yin", "UI_jinsheng_jin"};
  // A promotionLevel outside the table gives null, and level 0 gives an empty name; both hide the
  // medal.
  const auto* won = At(medals, hero->promotionLevel);
  medal.SetActive(won && !won->empty());
  if (won) medal = *won;
  demoItem.SetActive(isLent);
  // Without this, a countdown started for the previous hero would go on writing into the reused
  // cell.
  CancelCalls();
  if (isLent) ShowDemoHeroEndTime();

  // Read into a variable first because the call changes state: inside the || below it would be
  // skipped for recommended offers.
  const bool isWanted = hero->IsRecHero();  // forgets it
  recRoot.SetActive(offer.isRecommended || isWanted);
  const bool isLocked = !offer.lock.empty();
  switchBtn.SetActive(!isLocked);
  switchBtn = T(offer.button);
  stateDesText.SetActive(isLocked);
  stateDesText = offer.lock;
  if (graySwitchHero) graySwitchHero->Switch(isLocked);
}

void SwitchHeroCell::ToBattleClick() {
  if (hero) callback(hero);
}

std::string SwitchHeroCell::GetDemoHeroEndTimeStr(int64_t demoEndTime) {
  const int64_t left = demoEndTime - ServerTimerTool::CurrentUTCJavaTime();
  // Exactly 0 ms left already counts as over.
  return left > 0 ? CommonMethod::GetTimeString(TimeSpan::FromMilliseconds(left)) : T("PlayerShopGoodNoSelling");
}

void SwitchHeroCell::ShowDemoHeroEndTime() {
  constexpr int64_t hour = 3600'000;
  demoEndTime = GetDemoHeroEndTimeStr(hero->demoEndTime);
  // Repeats each second only below 3,600,000 ms; with two hours left the text is written once per
  // SetData.
  if (hero->demoEndTime - ServerTimerTool::CurrentUTCJavaTime() < hour)
    CallLater(1, {this, &SwitchHeroCell::ShowDemoHeroEndTime});
}
