#pragma once
#include "engine/text/Text.h"

// Texts that show themselves for a moment. How long and how they move is up to the tweens of their templates.

class PopupTweenWordTip : public Component {
 public:
  void Init(const std::string& txt);

 private:
  Ui<Text> text{this, "Text"};
};
extern template ClassInfo& ClassInfo::Of<PopupTweenWordTip>();

class PopupWordTipHaveTitle : public Component {
 public:
  void Init(const std::string& titleText, const std::string& txt);  // without a title the template's stays

 private:
  Ui<Text> title{this, "title"}, desc{this, "desc"};
};
extern template ClassInfo& ClassInfo::Of<PopupWordTipHaveTitle>();

class SystemMessageTip : public Component {
 public:
  void Init(const std::string& txt);

 private:
  Ui<Text> text{this, "Text"};
};
extern template ClassInfo& ClassInfo::Of<SystemMessageTip>();
