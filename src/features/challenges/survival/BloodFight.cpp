/*
 * Plays a fight whose result is already known. StartAnimation sets both teams to their state at
 * the beginning, works out the rounds and runs Play, which strikes the enemies and then our side
 * in each round, stamps both sides with the result and calls back at the end. The pictures leap
 * one after the other, while the small health bars of a side sink together.
 */
#include "features/challenges/survival/BloodFight.h"

#include "base/Clock.h"
#include "base/Numbers.h"
#include "data/player/PlayerData.h"
#include "features/challenges/Events.h"
#include "framework/events/EventManager.h"
#include "tables/TableBloodChapter.h"
#include "tables/TableHero.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/tweens/UGUITweens.h"

static Class<BloodFight> bloodFightEntry{"BloodFight"};
static Class<BloodFightBigHero> bloodFightBigHeroEntry{"BloodFightBigHero"};
static Class<BloodFightSmallHero> bloodFightSmallHeroEntry{"BloodFightSmallHero"};

void BloodFightBigHero::Load(int heroId, const std::string& name, int64_t power) {
  ShowFace(*heroImage, FieldOr(tableHeroDao.GetById(heroId), &TableHero::heroPaint, ""));
  teamName = name;
  teamPower = power;
  // The signs of the last fight are cleared, since the same widgets serve again.
  for (const auto* node : {&failMask, &winImage, &failImage, &SwordEffect}) node->SetActive(false);
}

// Two leaps, a frame for each height.
Routine BloodFightBigHero::Shake() {
  // The leaps rise to 24 and to 12. The last height is 0, which puts the picture back where it
  // began.
  constexpr float heights[] = {8, 16, 24, 16, 8, 0, 4, 8, 12, 8, 4, 0};
  SwordEffect.SetActive(false);
  SwordEffect.SetActive(true);
  co_await NextFrame();  // by then the panel has given the picture its place
  Rect& picture = *heroImage->node.rect;
  const Vec2 place = picture.Anchored();
  for (const float height : heights) {
    picture.SetAnchored(place + Vec2{0, height});
    co_await NextFrame();
  }
}

Routine BloodFightBigHero::Stamp(bool isWon) {
  // The stamp starts at 5 times its size and shrinks to 1.5 within 0.3 seconds.
  constexpr float size = 5, left = 1.5f, seconds = 0.3f;
  SwordEffect.SetActive(false);
  failMask.SetActive(!isWon);
  Node& stamp = isWon ? *winImage : *failImage;
  stamp.SetActive(true);
  stamp.SetLocalScale({size, size, 1});
  co_await UGUITweenScale::Begin(stamp, seconds, {left, left, 1}).Ended();
}

// A bar that would rise waits for the next round.
Routine BloodFightSmallHero::Lower(BloodSliderAnimationData bar) {
  hp = bar.begin;
  // The share of time passed is capped at 1, so the bar ends exactly at its end value. From 0.8 to
  // 0.4, half of roundTime gives 0.6. If the end is not below the beginning, the loop is skipped
  // and the bar stays at its beginning.
  for (float done = 0; bar.end < bar.begin && done < 1;) {
    co_await NextFrame();
    done = std::min(1.f, done + static_cast<float>(TheClock().delta) / roundTime);
    hp = Lerp(bar.begin, bar.end, done);
  }
}

void BloodFight::StartAnimation(bool ShowStopAutoButton, Callback<void()> callback,
                                const BloodFightAnimationDataSource& data, bool win) {
  const auto* chapter = tableBloodChapterDao.GetById(data.canFightChapterId);
  const std::string enemies(FieldOr(chapter, &TableBloodChapter::enemyName, ""));
  stopAutoButton.SetActive(ShowStopAutoButton);
  Load(*enemyBigHero, enemySmallHeros, BloodFightUtility::ServerDataToClientData(data.beginEnemyHeros), enemies);
  Load(*ourBigHero, ourSmallHeros, data.beginOurHeros, Me().playerName);
  // Must come before Run, or it would stop the new play as well as an old one.
  StopAll();
  // The rounds are worked out here and handed over by value, so Play does not need data after this
  // call returns.
  Run(Play(BloodFightUtility::CalculateFightAnimationData(data), win, std::move(callback)));
}

void BloodFight::Load(BloodFightBigHero& big, const SmallHeros& small, const BloodParty::Members& heroes,
                      const std::string& name) {
  double power = 0;
  for (const auto& hero : heroes) power += static_cast<double>(hero->power);
  // The first hero stands for the team in the big picture. An empty team passes -1.
  big.Load(heroes.empty() ? -1 : heroes.front()->heroId, name, ToInt<int64_t>(power));
  small.Show(heroes, [](BloodFightSmallHero& widget, const auto& hero) { widget.SetHero(hero->heroId, hero->hp); });
}

Routine BloodFight::Play(std::vector<BloodFightOneRoundData> rounds, bool win, Callback<void()> callback) {
  for (const auto& round : rounds) {
    co_await Strike(*enemyBigHero, enemySmallHeros, round.enemyData);
    co_await Strike(*ourBigHero, ourSmallHeros, round.ourData);
  }
  co_await ourBigHero->Stamp(win);
  co_await enemyBigHero->Stamp(!win);
  // Reached only when both stamps have landed, so the caller can move on without cutting the
  // animation short.
  callback();
}

Routine BloodFight::Strike(BloodFightBigHero& big, const SmallHeros& small, Bars bars) {
  co_await big.Shake();
  // There may be more bars than widgets or the other way round, so the shorter count holds, and
  // hidden widgets are skipped.
  for (size_t i = 0; i < std::min(bars.size(), small.size()); ++i) {
    if (small[i].IsActive()) small[i].Run(small[i].Lower(bars[i]));
  }
  // The bars run on their own widgets, so this wait is what keeps the next strike from starting
  // while they sink.
  co_await Seconds(BloodFightSmallHero::roundTime);
}

void BloodFight::OnClickStopAuto() {
  // Hidden at once, so that it cannot be clicked twice. The fight on view plays on.
  stopAutoButton.SetActive(false);
  EventManager::TriggerEvent(CommonEvent::Blood_CloseAuto);
}

template ClassInfo& ClassInfo::Of<BloodFight>();
template ClassInfo& ClassInfo::Of<BloodFightBigHero>();
template ClassInfo& ClassInfo::Of<BloodFightSmallHero>();
