/*
 * Leads the player to the shared formation page for modes without a holder of their own. The
 * facade first writes the type, picker and extras into the single holder, then runs a coroutine
 * that waits for the server's formation and opens the page only if one is kept afterwards. Since
 * all these modes share that holder, each entry replaces what the last one wrote.
 */
#include "features/formations/holders/NormalFormationData.h"

#include "data/player/PlayerRoleData.h"
#include "data/settings/GameUserData.h"
#include "features/heroes/formation/FormationOperatePageParams.h"
#include "framework/core/Singleton_Enjin.h"
#include "ui/pages/PageManager.h"

using enum msg::CommonFormationType;

static const LoginDataEntry<NormalFormationData> normalFormationDataEntry;

void NormalFormationData::Reset() {
  ModeFormationData::Reset();
  CommonFormationType = 0;
  ExtraParam = {};
  allowedHeroes.clear();
  OnFormationArrayChangeCallback.clear();
}

// Both ends count, so this relies on the trial types having consecutive values. For them Fetch is
// told not to begin with the player's own formation.
static bool IsKeptByTheClient(int type) {
  return type >= CELEBRATION_PERSON_TRIAL_FORMATION1 && type <= CELEBRATION_PERSON_TRIAL_FORMATION3;
}

static Routine Enter(int type) {
  auto& holder = NormalFormationData::Instance();
  co_await holder.Fetch(type, !IsKeptByTheClient(type));
  if (const auto& formation = holder.GetCurrentFormation())
    OpenPage("NormalFormationPage", FormationOperatePageParams{.formationData = formation});
}

void NormalFormationFacadePattern::EnterFormation(int commonFormationType, SwitchType switchType,
                                                  NormalFormationExtraParam extraViewParam) {
  auto& holder = NormalFormationData::Instance();
  holder.CommonFormationType = commonFormationType;
  holder.SwitchType = switchType;
  holder.ExtraParam = std::move(extraViewParam);
  CoroutineManager::Instance().Run(Enter(commonFormationType));
}

void NormalFormationFacadePattern::OpenUnionBountyFormationPage(const NormalFormationExtraParam& data) {
  if (Account().isClassicServer) EnterFormation(CLASSIC_BOUNTY_HUNT, SwitchType::Common_Normal, data);
}
