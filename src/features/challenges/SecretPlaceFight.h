#pragma once
#include "base/Log.h"
#include "protocol/secret_place.h"

class FormationData;

// The fights for a score in the secret place.
struct SecretPlaceFight {
  static inline msg::SecretPlaceState secretState{};  // of the season

  static std::vector<msg::Ref<msg::FightHeroInfo>> HeroInfos(const FormationData& formation);  // for its messages
  static void CSStartSecretPlaceFight(const FormationData& formation, int groupId, int chapterId);
  static int GetHeroGroupId(int /*heroId*/) {  // the group that a hero has fought in, or -1
    NOT_BUILT("the groups of the secret place");
    return -1;
  }
  static void ShowGroupConditionDesc() { NOT_BUILT("the conditions of the secret place"); }
};
