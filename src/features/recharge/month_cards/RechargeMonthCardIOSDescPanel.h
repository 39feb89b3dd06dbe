#pragma once
#include "engine/text/Text.h"

// A title or an explanation in the list of what a subscription brings.
class MonthCardIOSExplainItem : public Component {
 public:
  void SetData(const std::string& words, bool isTitle) {
    title.SetActive(isTitle);
    content.SetActive(!isTitle);
    (isTitle ? title : content) = words;
  }

 private:
  Ui<Text> title{this, "title"}, content{this, "content"};
};

// What a subscription brings, told at length as its store demands.
class RechargeMonthCardIOSDescPanel : public Component {
 public:
  void Show();
  void Hide() { node.SetActive(false); }

 private:
  Cell<MonthCardIOSExplainItem> line{this, "line"};
};
