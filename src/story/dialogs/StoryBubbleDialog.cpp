#include "story/dialogs/StoryBubbleDialog.h"

#include "base/Text.h"
#include "engine/templates/Class.h"

static Class<StoryBubbleDialog> storyBubbleDialogEntry{"StoryBubbleDialog"};

// Words without a speaker leave the last ones where they are.
void StoryBubbleDialog::PlayStoryBubble(const std::string& words) {
  node.SetActive(true);
  const auto parts = text::Split(words, "$");
  title = parts.size() < 2 ? "" : std::string(parts[0]);
  if (parts.size() >= 2) content = std::string(parts[1]);
}
