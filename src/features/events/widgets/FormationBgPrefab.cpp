/*
 * Switches between two grounds, so that a style shows one and hides the other.
 */
#include "features/events/widgets/FormationBgPrefab.h"

#include "engine/templates/Class.h"

static Class<FormationBgPrefab> formationBgPrefabEntry{"FormationBgPrefab"};

void FormationBgPrefab::SetBg(FormationStyle style) {
  bgSelf.SetActive(style != FormationStyle::Pokedex);
  bgOther.SetActive(style == FormationStyle::Pokedex);
}
