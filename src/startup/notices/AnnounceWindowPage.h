#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

class WebView;

// The frame around a web page. Old phones show the page by their plug-in, all others by the engine.
class AnnounceWindowPage : public Component {
 public:
  struct Margins {
    int top = 0, left = 0, bottom = 0, right = 0;  // pixels of the screen
  };

  void OpenWeb(const std::string& url);
  void Close();
  void SetTitle(const std::string& text) { title = text; }
  Area GetFrame() const;  // where the page is, in pixels of the screen
  Margins ReSize() const;

 private:
  void ClickClose();
  void ShowWords();
  bool UsesEngineView() const;

  Ui<Rect> screen{this, "screen"};
  Ui<Text> title{this, "title"}, words{this, "words"};
  Ui<Button> close{this, "close", &AnnounceWindowPage::ClickClose};
  Handle<WebView> webView;
  int apiLevel = 0;
};
extern template ClassInfo& ClassInfo::Of<AnnounceWindowPage>();
