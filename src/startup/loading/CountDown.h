#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "startup/loading/CountdownArgs.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/tweens/UGUITweens.h"
#include "ui/widgets/AssetAutoReleasePool.h"

// The bar above the pages while the player gathers, opens a chest, changes the scene and the like.
class CountDown : public Component {
 public:
  static CountDown* Instance();  // made at the first use; none without its template or the first scene
  static void DestoryInstance();

  void Begin(CountdownArgs args);  // in place of one that runs, of which nobody hears any more
  void BreakCountDown(int countDownType = CountDownExtraType::Any);
  void ForceEnd(int /*countdownType*/ = CountDownExtraType::Any) { End(CountdownEndType::ForceEnd); }
  void OnBtnBreakDown();  // breaks off what may be broken off, and tells the server where that runs it
  void OnMaskClick() {}
  bool IsRunning() const { return running.has_value(); }

  void Show() { node.SetActive(true); }
  void Hide() { node.SetActive(false); }

 private:
  void OnCreate() override;
  void OnFrame() override;
  void ShowTexts(const CountdownArgs& args, int displayType);
  void SetBreakable(bool value);
  void End(CountdownEndType how);

  static inline Handle<CountDown> instance;

  UiList<Node> uiTypes{this, "uiTypes", 2};  // for work; for travels
  UiList<Slider> slider{this, "slider", 2};  // one of each
  UiList<Text> contentText{this, "contentText"};
  Ui<Text> lv{this, "lv"}, exp{this, "exp"};
  Ui<GroupSpriteKit> icon{this, "icon"};
  UiList<Button> breakBtns{this, "breakBtns", 2};
  Ui<Node> mask{this, "mask"};
  Needs<UGUITweenAlpha> fade{this};

  std::optional<CountdownArgs> running;
  int64_t countdownStartTime = -1;  // of the server's clock
  int layout = 0;
  std::vector<std::string> ownWords;  // what the template wrote into `contentText`
  AssetAutoReleasePool assets;
};
extern template ClassInfo& ClassInfo::Of<CountDown>();
