/*
 * Shows the chosen chapter and starts fights and sweeps from it. Everything is read from
 * BloodNetwork: selectChapterId is the chapter on view, canFightChapterId the only one that the
 * fight button accepts. RefreshUI redraws the texts and both teams from that state, so it has to
 * run again after a change. Fight and Sweep are routines because they may wait for the player's
 * answer before they call BloodNetwork.
 */
#include "features/challenges/survival/BloodChapterDetail.h"

#include "base/Clock.h"
#include "common/PageShortcuts.h"
#include "features/challenges/Events.h"
#include "features/challenges/survival/BloodFightUtility.h"
#include "features/challenges/survival/BloodSettings.h"
#include "framework/events/EventManager.h"
#include "tables/ItemStrings.h"
#include "tables/TableBloodChapter.h"
#include "tables/TablesurvivalLevel.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/PageManager.h"
#include "ui/shared_pages/ExplainType.h"

static Class<BloodChapterDetail> bloodChapterDetailEntry{"BloodChapterDetail"};

void BloodChapterDetail::RefreshUI() {
  const auto& state = BloodNetwork::Instance();
  fightIsBarred->Switch(state.selectChapterId != state.canFightChapterId());
  // The id is held to the last chapter: with 30 chapters, a selected 31 still shows the texts of
  // 30. The test for the barred button above uses the id as it is.
  const auto* chapter = tableBloodChapterDao.GetById(std::min(state.selectChapterId, blood::ChapterCount()));
  if (chapter) RefreshThisPageText(*chapter);
  RefreshOurHeros();
  RefreshEnemyHeros();
}

void BloodChapterDetail::RefreshThisPageText(const TableBloodChapter& chapter) {
  // The power of the enemy team is the sum over its table rows, so it does not fall as enemies get
  // hurt.
  int64_t power = 0;
  for (const auto* enemy : All(tablesurvivalLevelDao, &TablesurvivalLevel::level, chapter.id))
    power += enemy->fightPower;
  awardFather = CommonMethod::ParseItemBase(chapter.award);
  activityTime = blood::TextOf(BloodSetting::ActivityTime);
  chapterTitle = std::string(chapter.chapterName);
  enemyTeamName = std::string(chapter.enemyName);
  enemyTeamPower = power;
}

void BloodChapterDetail::RefreshOurHeros() {
  const auto heroes = BloodNetwork::Instance().party.GetOurWillFightHeros();
  OurHeros.Show(heroes, [](BloodOwnHeroWidget& widget, const auto& hero) {
    widget.Show(*hero, BloodOwnHeroWidget::Marks::Fallen);
  });
  nobody.SetActive(heroes.empty());
}

// Those of another chapter are beaten, or wait unhurt.
void BloodChapterDetail::RefreshEnemyHeros() {
  const auto& state = BloodNetwork::Instance();
  const int next = state.canFightChapterId();
  // Only the chapter that is next has enemies with a health of their own in the state. For the
  // others the table gives the team.
  if (state.selectChapterId == next) {
    EnemyHeros.Show(state.enemyHerosThisChapter(), [](BloodHeroWidget& widget, const auto& enemy) {
      widget.SetHero(enemy->heroId, BloodFightUtility::HealthOf(*enemy));
      widget.SetPower(enemy->fightPower);
    });
    return;
  }
  // With chapter 7 next, the enemies of 5 stand at 0 and those of 9 at full health.
  const float health = state.selectChapterId < next ? 0 : 1;
  EnemyHeros.Show(All(tablesurvivalLevelDao, &TablesurvivalLevel::level, state.selectChapterId),
                  [=](BloodHeroWidget& widget, const auto* enemy) {
                    widget.SetHero(enemy->heroId, health);
                    widget.SetPower(enemy->fightPower);
                  });
}

void BloodChapterDetail::OnClickFight() {
  const auto& state = BloodNetwork::Instance();
  // The first reason that applies is the one shown, so an empty party gets its own tip before
  // health or chapter are looked at.
  std::optional<BloodSetting> refusal;
  if (state.party.NoWillFight()) {
    refusal = BloodSetting::EmptyPartyTip;
  } else if (state.party.AllWillFightHeroHp() <= 0) {
    refusal = BloodSetting::NoHealthTip;
  } else if (state.selectChapterId != state.canFightChapterId()) {
    refusal = BloodSetting::OtherChapterTip;
  }
  if (!refusal) {
    Run(Fight());
  } else {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip(blood::TextOf(*refusal), TableType::TableTextFullContent);
  }
}

Routine BloodChapterDetail::Fight() {
  auto& state = BloodNetwork::Instance();
  // The question is asked only while DayFirstChapterUnbegin holds. Otherwise the fight starts
  // without a wait.
  if (!state.DayFirstChapterUnbegin() || co_await Confirm(T("BloodFirst"))) state.Fight();
}

Routine BloodChapterDetail::Sweep() {
  auto& state = BloodNetwork::Instance();
  const int level = state.OneKeyResultChapter();
  const std::string question = blood::TextOf(BloodSetting::SweepQuestion);
  // The sweep must reach at least the next chapter, and some hero must have health left. With
  // chapter 10 next, a level of 12 passes and 9 does not. AllHeroHp is asked here, while the fight
  // button goes by the heroes that will fight.
  const bool canSweep = level != 0 && level >= state.canFightChapterId() && state.party.AllHeroHp() > 0;
  if (canSweep && !question.empty()) {
    // A no to either question ends the sweep before anything is sent.
    if (!co_await Confirm(text::Format(question, level))) co_return;
    if (state.DayFirstChapterUnbegin() && !co_await Confirm(T("BloodFirst"))) co_return;
  }
  state.Sweep();  // the server says why not
}

void BloodChapterDetail::OnClickFormation() { OpenPage("BloodFormationPage"); }

void BloodChapterDetail::OnClickQuestion() {
  if (!BloodNetwork::Instance().isFighting) CommonMethod::OpenExplainPage(ExplainType::Blood);
}

void BloodChapterDetail::OnFrame() {
  constexpr int pause = 10;  // frames
  // The party is looked at on every tenth frame at most, and not while the formation page is open,
  // so the automatic choice does not change the party while the player arranges it.
  const bool isDue =
      TheClock().frame % pause == 0 && IsAutomatic() && !PageManager::Instance().IsOpen("BloodFormationPage");
  // The event goes out only when AIChangeHero reports true, so an unchanged party causes no
  // redraw.
  if (isDue && BloodNetwork::Instance().party.AIChangeHero())
    EventManager::TriggerEvent(CommonEvent::Blood_ChangeChapter);
}

template ClassInfo& ClassInfo::Of<BloodChapterDetail>();
