/*
 * Cuts the text of an input field back to a width limit whenever it changes.
 */
#include "features/social_zone/BP3CharacterLimit.h"

#include "features/social_zone/SocialZoneTools.h"

static Class<BP3CharacterLimit> bP3CharacterLimitEntry{"BP3CharacterLimit"};

void BP3CharacterLimit::Set(InputField& input, int limit) {
  // A second call changes the limit of the same component.
  input.node.GetOrAdd<BP3CharacterLimit>().characterLimit = limit;
}

void BP3CharacterLimit::OnCreate() { input->onChange.Add({this, &BP3CharacterLimit::Check}); }

void BP3CharacterLimit::Check() {
  if (characterLimit < 1) return;
  const std::string& typed = input->GetText();
  const std::string_view kept = SocialZoneTools::BeginningOf(typed, characterLimit);
  // The kept part is copied first, since it may point into the field's own text.
  if (kept.size() < typed.size()) input->SetText(std::string(kept));
}
