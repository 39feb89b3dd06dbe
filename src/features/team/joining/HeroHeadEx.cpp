/*
 * Fills one list row from a TeamMember and turns either button into a confirm message to the
 * server. SetData keeps the member whose player id Answer sends later. The row never removes
 * itself: the page that holds the list redraws it.
 */
#include "features/team/joining/HeroHeadEx.h"

#include "features/team/Events.h"
#include "features/team/members/TeamHeroIcon.h"
#include "features/team/TeamMsg.h"
#include "framework/events/EventManager.h"

static Class<HeroHeadEx> heroHeadExEntry{"HeroHeadEx"};

void HeroHeadEx::SetData(const msg::Ref<msg::TeamMember>& applicant) {
  if (!applicant) return;
  member = applicant;
  const auto& hero = member->heroInfo;
  ShowTeamHero(*heroIcon, hero, text::Of(hero ? int{hero->heroStarLevel} : 0));
  playerName = member->playerName;
  memberLevel = fmt::format("Lv{}", int{member->playerLevel});
  fightValue = hero ? int64_t{hero->fightValue} : 0;
}

void HeroHeadEx::OnBtnAcceptClick() { Answer(true); }
void HeroHeadEx::OnBtnRefuseClick() { Answer(false); }

// A player stays in the list until the server has changed the team.
void HeroHeadEx::Answer(bool accepts) {
  using enum TeamMsg::ApplyResult;
  // Its own reference, because the event below can make a page refill this very row, and SetData
  // would then replace member while handlers still use it.
  const auto answered = member;
  if (!answered) return;
  TeamMsg::CSApplyTeamConfirm(answered->playerId, accepts ? Accept : Refuse, answered->isSuccorRobot);
  // Robots stand in a list that their page keeps itself, so the page is told to drop the answered
  // one.
  if (answered->isSuccorRobot) EventManager::TriggerEvent(CommonEvent::On_REMOVE_SUCCOR_ROBOT, answered);
}

template ClassInfo& ClassInfo::Of<HeroHeadEx>();
