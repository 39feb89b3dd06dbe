/*
 * Plays a tab's effect for a second and a half when it goes from locked to unlocked.
 */
#include "features/formations/trees/ILeftTab.h"

void ILeftTab::NoteUnlocked(bool isUnlocked) {
  // wasUnlocked is empty before the first call, so a tab that is open from the start does not
  // sparkle.
  const bool isNew = isUnlocked && wasUnlocked == false;
  wasUnlocked = isUnlocked;
  if (isNew && effect && IsActive()) Run(Celebrate());
}

Routine ILeftTab::Celebrate() {
  effect->Show();
  co_await Seconds(1.5f);
  effect->Hide();
}
