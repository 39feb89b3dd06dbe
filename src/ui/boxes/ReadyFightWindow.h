#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/pictures/TextureKit.h"

class ReadyFightWindow;

// What a mode does with the window in which both sides say that they are ready.
class UIReadyFightBaseController : public Object, public Hearing {
 public:
  struct Side {
    std::string icon{}, name{};
    int serverId = 0;
    bool isReady = false;
  };

  virtual void Init(ReadyFightWindow& readyFightWindow) { mReadyFightWindow = &readyFightWindow; }
  virtual void SendConfirmReadyRequest() {}
  virtual void Update(float) {}
  virtual void Open() { RegisterEvent(); }
  virtual void RegisterEvent() {}
  virtual void UnRegisterEvent() { lasting.End(); }
  virtual void Refresh() {}
  virtual void Close();
  virtual void OnDestroy() { UnRegisterEvent(); }

  void InitInfo(const std::string& titleText, const std::string& btnText, const Side& self, const Side& enemy);
  void UpdateConfirmReadyState(bool isSelfReady, bool isEnemyReady);
  void UpdateTime(const std::string& second);
  Scope& Lasting() { return lasting; }

 protected:
  Handle<ReadyFightWindow> mReadyFightWindow;

 private:
  Scope lasting;
};

class ReadyFightWindow : public Component {
 public:
  void Init(std::shared_ptr<UIReadyFightBaseController> control);
  void OnClickReadyBtn() { controller->SendConfirmReadyRequest(); }
  void Close() { DestroyNow(&node); }

  Ui<Text> titleText{this, "titleText"}, time{this, "time"}, selfInfo{this, "selfInfo"}, enemyInfo{this, "enemyInfo"};
  Ui<TextureKit> selfIconTexture{this, "selfIconTexture"}, enemyIconTexture{this, "enemyIconTexture"};
  Ui<Button> readyBtn{this, "readyBtn", &ReadyFightWindow::OnClickReadyBtn};
  Ui<Text> btnText{this, "btnText"};
  Ui<Node> readyTips{this, "readyTips"}, challengeState{this, "challengeState"};

 private:
  void OnFrame() override;
  void OnDestroy() override;
  std::shared_ptr<UIReadyFightBaseController> controller;
};
extern template ClassInfo& ClassInfo::Of<ReadyFightWindow>();
