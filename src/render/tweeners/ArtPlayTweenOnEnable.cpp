/*
 * Rewinds and starts the tweens of its group on the node, and on those below if includeChildren is
 * set, when enabled or when PlayTween is called by name.
 */
#include "render/tweeners/ArtPlayTweenOnEnable.h"

#include "engine/templates/Class.h"
#include "render/tweeners/ArtTweener.h"

static Class<ArtPlayTweenOnEnable> playTweenOnEnableEntry{"ArtPlayTweenOnEnable",
                                                          {{"PlayTween", &ArtPlayTweenOnEnable::PlayTween}}};

void ArtPlayTweenOnEnable::PlayTween() {
  for (auto* tween : includeChildren ? node.GetAllBelow<ArtTweener>(true) : node.GetAll<ArtTweener>()) {
    if (*tween->tweenGroup != *tweenGroup) continue;
    tween->ResetToBeginning();
    tween->PlayForward();
  }
}
