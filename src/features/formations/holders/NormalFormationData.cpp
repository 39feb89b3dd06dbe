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

static bool IsKeptByTheClient(int type) {
  return type >= CELEBRATION_PERSON_TRIAL_FORMATION1 && type <= CELEBRATION_PERSON_TRIAL_FORMATION3;
}

static Routine Enter(int type) {
  auto& holder = NormalFormationData::Instance();
  const auto answer = co_await Ask(msg::CSGetCommonFormation{.formationType = {type}});
  if (!answer) co_return;
  msg::Ref<msg::CommonFormationData> record;
  if (!answer->commonFormations.empty()) {
    record = answer->commonFormations.front();
  } else if (const auto own = Role().GetCurFormationData(); own && !IsKeptByTheClient(type)) {
    // A mode that the player enters for the first time begins with their own formation.
    holder.formationType = type;
    holder.shipGuid = 0;
    const auto saved = co_await holder.Save(*own);
    if (saved && saved->commonFormation && saved->commonFormation->formationType == type)
      record = saved->commonFormation;
  }
  holder.InitCurrentFormation(record);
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
