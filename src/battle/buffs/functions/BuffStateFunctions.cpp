/*
 * Passes shields, dazes and revivals on to the unit's own managers and states. Shield and daze
 * hand over the uid of their application both when they start and when they end, so that the end
 * can be matched to its start. Revival acts at mount alone and has nothing to undo.
 */
#include "battle/buffs/functions/BuffStateFunctions.h"

#include "base/Numbers.h"
#include "base/Parse.h"
#include "battle/buffs/SingleBuff.h"
#include "battle/Events.h"
#include "battle/packages/ShieldValueManager.h"
#include "battle/units/BattleHero.h"
#include "battle/units/states/BattleHeroDeadState.h"
#include "framework/events/EventManager.h"
#include "tables/TableBuffView.h"

namespace {
// The cast is unchecked, so the owner must be a SingleBuff.
int64_t ApplicationUid(const IBuff* owner) { return static_cast<const SingleBuff*>(owner)->buffUid; }
}

void BuffSheildFunction::OnBuffMount() {
  // Without arguments no text is shown, yet the shield is still registered below with the value
  // already held, 0 at first.
  if (const FightBuffArgs* args = ownBuff->GetFightBuffArgs()) {
    maxShieldValue = text::ParseOr(args->argsExt, 0.0);
    // The text rounds up, so a shield of 10.2 shows as 11 while the manager gets 10.2.
    EventManager::TriggerEvent(CommonEvent::ON_HERO_SHIELD_TEXT_SHOW, &mounter(), 1,
                               ToInt<int>(std::ceil(maxShieldValue)));
  }
  mounter().shieldValueMgr->OnShieldBuffOn(ApplicationUid(ownBuff), maxShieldValue);
}

void BuffSheildFunction::OnBuffUnmount() {
  EventManager::TriggerEvent(CommonEvent::ON_HERO_SHIELD_TEXT_SHOW, &mounter(), 0, 0);
  mounter().shieldValueMgr->OnShieldBuffOff(ApplicationUid(ownBuff));
}

void BuffDizzyFunction::SetDizzy(bool isDizzy) {
  mounter().battleHeroCtrl->Dizzy(isDizzy, ApplicationUid(ownBuff), dictData->DizzyState);
}

void ReviveBuffFunction::OnBuffMount() {
  if (auto* dead = mounter().battleHeroCtrl->AsDead()) dead->Revive();
}
