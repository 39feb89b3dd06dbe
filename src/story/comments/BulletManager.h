#pragma once
#include <deque>

#include "engine/widgets/InputField.h"
#include "engine/widgets/Toggle.h"
#include "network/http/WWWHttpUtil.h"
#include "protocol/Ref.h"
#include "story/comments/BulletScreenDisplayer.h"
#include "story/plot/CanvasManager.h"
#include "ui/buttons/Switcher.h"

class Cutscene;

namespace msg {
struct BarrageMsg;
}

enum class BulletPlayerState { Stop, PreStart, Playing, Pause };

// Comments that fly across the screen. Those of a cutscene come from a server of their own, each at the moment for
// which it was written, and the player may add some. Chats of battles and chess fly the same way:
//   BulletManager::DisplayBullet("Well fought!", BulletManager::Yellow, false, true);
class BulletManager : public CanvasManager<BulletManager> {
 public:
  enum ColorType { White, Blue, Yellow, Red, Black };  // as the server keeps it

  static void DisplayBullet(const std::string& content, int colorType, bool isVoice, bool showBox);

  void Register();  // from then on it follows the cutscenes
  void UnRegister();
  BulletPlayerState State() const { return state; }

  void Send();
  void SwitchSettingPannel() { SettingPannel.SetActive(!SettingPannel->Active()); }
  void ChangeDirection(bool rightToLeft);
  void OnColorChange(int value);
  void SwitchBullet(bool value);
  void OnChangeAlpha(float value);

  void OnCreate() override;
  void OnFrame() override;

 private:
  using Comment = msg::Ref<msg::BarrageMsg>;

  void OnPlotBegin(int plotSeqId);
  void OnPlotEnd(int plotSeqId);
  void SwitchState(BulletPlayerState next);
  void AskForComments();
  void TakeComments(const NetPacket& reply, bool success);
  void TakeOwnComment(const NetPacket& reply, bool success);
  void WaitForClip();
  void ReleaseComments();
  void ShowCountDown();

  Ui<BulletScreenDisplayer> Displayer{this, "Displayer"};
  Ui<Node> Pannel{this, "Pannel"}, SettingPannel{this, "SettingPannel"};
  Ui<::InputField> InputField{this, "InputField"};
  Ui<Button> SendBtn{this, "SendBtn", &BulletManager::Send};
  Ui<Text> ButtonCountDown{this, "ButtonCountDown"};
  Ui<Switcher> switcher{this, "switcher", &BulletManager::SwitchBullet};
  Ui<Button> settingBtn{this, "settingBtn", &BulletManager::SwitchSettingPannel};
  UiList<Toggle> colorToggles{this, "colorToggles", 5};
  Ui<Toggle> directionToggle{this, "directionToggle", &BulletManager::ChangeDirection};
  Ui<Slider> alphaSlider{this, "alphaSlider", &BulletManager::OnChangeAlpha};
  Setting<float> BulletShotRate{this, "BulletShotRate", 0.2f};  // the least seconds from one to the next

  BulletPlayerState state = BulletPlayerState::Stop;
  WWWHttpUtil commentServer;
  std::deque<Comment> bulletsQueue, playingQueue;  // of the plot, and those whose moment has come
  Handle<Cutscene> cutscene;
  bool hasComments = false;
  int plotId = 0, curColor = White;
  float shotTimer = 0, btnTimer = 0;
};
