#pragma once
#include "engine/templates/Ui.h"
#include "engine/text/Text.h"

// What a story says in passing: "who$what".
class StoryBubbleDialog : public Component {
 public:
  void PlayStoryBubble(const std::string& words);
  void PlayStoryBubbleEnd() { node.SetActive(false); }

 private:
  Ui<Text> title{this, "title"}, content{this, "content"};
};
