#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"
#include "startup/loading/AutoChessLoadingPanel.h"
#include "startup/loading/CloudMask.h"
#include "startup/loading/Curtain.h"
#include "startup/loading/LoadingPicture.h"
#include "startup/loading/MakeWay.h"

// The one loading screen, and the short masks that cover a change of page or scene. Shows and hides take their turn in
// action queues, so a show that comes while a hide waits cancels that hide.
class LoadingPanel : public Component {
 public:
  static constexpr const char* TemplatePath = "restobundle/Managers/Loading";
  static LoadingPanel* Instance() { return instance; }  // none until the login has made it
  void DestroyInstance();
  void Init();  // begins to load the general picture, which stays

  // Without a `tipWord` one of the table is shown.
  void ShowLoading(const std::string& tipWord = "", bool autoSlider = true, float sliderTime = 0);
  void ShowFightLoading(const std::string& tipWord, int fightType);
  void ShowHomeLoading(const std::string& tipWord = "");
  void HideLoading();
  void SetTipWord(const std::string& tipWord);
  void SetPercent(float percent) { slider = percent; }  // 0 to 1
  bool isLoading = false;
  bool isShowingLoadingUI() const { return loading->Active(); }

  [[nodiscard]] Hold LowerCurtain(CurtainFall falls);
  // Or about to be.
  bool IsSweepMarkShow() const { return isSweepDue || sweepLoadNoAni->Active() || sweepLoadIn->Active(); }
  bool isShowingSweepLoadInUI() const { return sweepLoadIn->Active(); }
  bool isShowingSweepLoadOutUI() const { return sweepLoadOut->Active(); }
  void HideSweepLoadOut();

  // Clouds that gather and part.
  void ShowCloudMask();
  void HiedCloudMask(float timeDelay = 0);
  void ShowCloudMaskImmediately();
  void HiedCloudMaskImmediately();
  bool IsCloudMaskShow() const { return clouds->IsShown(); }
  void SetCloudFinshHideCallBack(Callback<void()> callback);  // once, when they have parted
  void ClearCloudFinshHideCallBack() { FinshHideCallBack = nullptr; }
  void ClearCloudLoading();

  void ShowBlackFadeOut(float timeDelay = 0);
  void OnBlackFadeOutFinished() { blackFadeOut->SetActive(false); }

 private:
  void OnCreate() override;
  void OnFrame() override;

  void Show(const std::string& tipWord, bool isAutoChess);
  void HideScreen();
  void ShowSweep(Node* sweep);
  void ShowOnlySweep(Node* sweep);
  void HideSweepMask();
  void Cover();
  void Uncover();
  void RaiseForgottenMask();
  void FadeMask();
  Routine TellThatCloudsParted();

  void Await(RawImage& frame, const LoadingPicture& picture, const LoadingPicture* otherwise = nullptr);
  void ShowAwaitedPicture();

  static inline Handle<LoadingPanel> instance;

  Ui<Node> loading{this, "loading"};
  Ui<RawImage> loadingImg{this, "loadingImg"};
  Ui<Slider> slider{this, "slider"};
  Ui<Text> tipWordLabel{this, "tipWordLabel"};
  Ui<AutoChessLoadingPanel> acLoading{this, "acLoading"};
  Setting<bool> autoSlider{this, "autoSlider", true};
  Setting<float> sliderSpeed{this, "sliderSpeed", 0.3f};
  bool autoChessLoading = false;

  Ui<Image> masking{this, "masking"};  // holds sweeps and clouds, and the player back
  float heldBack = 0;                  // for so many seconds
  Ui<Node> sweepLoadIn{this, "sweepLoadIn"}, sweepLoadOut{this, "sweepLoadOut"}, sweepLoadNoAni{this, "sweepLoadNoAni"};
  bool isSweepDue = false;
  Holders<CurtainFall> curtain{[this] {
    if (curtain.Wishes().empty() && IsSweepMarkShow()) HideSweepMask();  // else a loading screen is in its place
  }};
  Ui<CloudMask> clouds{this, "clouds"};
  const Hold cloudsMakeWay = MakesWayBy([this] {
    if (IsCloudMaskShow() || clouds->IsGathering()) HiedCloudMask();
  });
  Ui<Node> blackFadeOut{this, "blackFadeOut"};
  Callback<void()> FinshHideCallBack;

  Maybe<Image> maskColor{this, "maskColor"};
  Setting<int> maskDir{this, "maskDir"};  // 1 darkens, -1 clears
  Setting<float> duration{this, "duration"};

  LoadingPicture loadingTexture, fightLoadingTexture, homeTexture;
  struct Awaited {
    Handle<RawImage> frame;
    const LoadingPicture *picture = nullptr, *otherwise = nullptr;
  } awaited;
};
extern template ClassInfo& ClassInfo::Of<LoadingPanel>();
