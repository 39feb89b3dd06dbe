/*
 * Keeps the address it is given, which has to arrive before opening, and shows the words found
 * there; a parameter that is no string counts as empty.
 */
#pragma once
#include "engine/text/Text.h"
#include "features/welfare/ActivityEnjinCtr.h"

class WebView;

// The server's notices, as the activity centre shows them.
class AnnounceEnjinWindow : public Component, public ActivityEnjinCtr {
 public:
  void SetParamManual(const Any& given) override { address = given.GetOr<std::string>(""); }
  void DoOpenManual() override;
  void DoCloseManual() override;

 private:
  void ShowWords();

  Ui<Text> words{this, "words"};
  Handle<WebView> view;
  std::string address;
};
